/*
 * Builds the tree of boxes that RayScene.Cast walks. The constructor gives each face a box and a
 * middle; Sort then cuts the one array of entries into ever smaller ranges, in place, and AddNode
 * turns them into nodes of four, with leaves of at most four faces at the ends. Nodes and leaves
 * gather in two lists and refer to each other by number. The faces themselves are only read, so a
 * face keeps its number throughout.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.Intrinsics;

namespace Engine;

public sealed partial class RayScene
{
    /// Sorts faces into boxes. A ray meets a box in proportion to its surface, so a heap is cut where surface times number is least.
    sealed class Sorter
    {
        const int Slices = 16;
        /// <summary>
        /// Each level of nodes can leave three more boxes waiting in Cast, so 40 levels take about
        /// 120 of its MostWaiting places.
        /// </summary>
        const int DeepestCareful = 40;      // below this heaps are just halved, which bounds how many boxes a ray has waiting

        readonly record struct Entry(Bounds Box, Vector3 Middle, int Face);
        readonly record struct Heap(int Start, int Count, Bounds Box);

        readonly Face[] faces;
        readonly Entry[] entries;
        readonly List<Node> nodes = [];
        readonly List<Leaf> leaves = [];

        public Sorter(Face[] faces)
        {
            (this.faces, entries) = (faces, new Entry[faces.Length]);
            for (int i = 0; i < faces.Length; i++)
            {
                Vector3 a = faces[i].A, b = a + faces[i].E1, c = a + faces[i].E2;
                var box = new Bounds(Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
                entries[i] = new(box, box.Centre, i);
            }
        }

        /// <summary>
        /// For one call only, as the lists are not cleared. The root goes in first and so gets
        /// number 0, where Cast starts; it is added even when there are no faces.
        /// </summary>
        public (Node[], Leaf[]) Sort()
        {
            AddNode(HeapOf(0, entries.Length), 0);
            return ([.. nodes], [.. leaves]);
        }

        Heap HeapOf(int start, int count)
        {
            var box = Bounds.Empty;
            foreach (ref var entry in entries.AsSpan(start, count)) box = box.Join(entry.Box);
            return new(start, count, box);
        }

        int AddNode(in Heap whole, int depth)
        {
            var none = new Heap(0, 0, Bounds.Empty);
            Span<Heap> heaps = [whole, none, none, none];
            // Halved, 10 entries become 5 and 5, then 2, 3 and 5, then 2, 3, 2 and 3. Places not
            // needed stay empty.
            for (int count = 1; count < heaps.Length && Largest(heaps) is >= 0 and var largest; count++)
            {
                var (start, all, _) = heaps[largest];
                int left = depth < DeepestCareful ? Cut(entries.AsSpan(start, all)) : all / 2;
                (heaps[largest], heaps[count]) = (HeapOf(start, left), HeapOf(start + left, all - left));
            }
            // The place is taken before the children add theirs. Node is a struct, so the list
            // holds a copy until the filled one is stored below.
            int number = nodes.Count;
            var node = new Node();
            nodes.Add(node);
            for (int i = 0; i < heaps.Length; i++)
            {
                for (int axis = 0; axis < 3; axis++)
                {
                    node.Sides[axis] = node.Sides[axis].WithElement(i, heaps[i].Box.Min[axis]);
                    node.Sides[axis + 3] = node.Sides[axis + 3].WithElement(i, heaps[i].Box.Max[axis]);
                }
                // Leaf 0 is kept as -1, leaf 1 as -2, so the sign tells leaves from nodes. An
                // empty heap keeps 0, the root's number, and only its empty box keeps rays out.
                if (heaps[i].Count > 0) node.Holds[i] = heaps[i].Count > 4 ? AddNode(heaps[i], depth + 1) : ~AddLeaf(heaps[i]);
            }
            nodes[number] = node;
            return number;
        }

        /// Of those that do not fit a leaf; -1 when all do.
        static int Largest(ReadOnlySpan<Heap> heaps)
        {
            int largest = -1;
            for (int i = 0; i < heaps.Length; i++)
                if (heaps[i].Count > 4 && (largest < 0 || Surface(heaps[i].Box) > Surface(heaps[largest].Box))) largest = i;
            return largest;
        }

        /// Brings the entries of one side to the front, and tells how many they are.
        static int Cut(Span<Entry> heap)
        {
            var middles = Bounds.Empty;
            foreach (ref var entry in heap) middles = middles.Join(entry.Middle);
            // The furthest middle comes to 15.984 and so stays in slice 15. The lower bound avoids
            // dividing by zero where all middles share a coordinate.
            var perMetre = new Vector3(Slices * .999f) / Vector3.Max(middles.Size, new(1e-6f));
            var (least, axis, firstRight) = (float.MaxValue, 0, 0);
            for (int along = 0; along < 3; along++)
            {
                var (cost, slice) = BestCut(heap, along, middles.Min, perMetre);
                if (cost < least) (least, axis, firstRight) = (cost, along, slice);
            }
            int left = 0;
            for (int i = 0; i < heap.Length; i++)
            {
                // Must slice just as BestCut did, or the sides would differ from those it weighed.
                if (SliceOf(heap[i], axis, middles.Min, perMetre) >= firstRight) continue;
                (heap[i], heap[left]) = (heap[left], heap[i]);
                left++;
            }
            // Without a usable cut firstRight is still 0, nothing goes left, and halving keeps
            // both sides filled.
            return left > 0 ? left : heap.Length / 2;       // all in one place
        }

        /// <summary>
        /// Half the surface, which is enough to compare: 1 by 2 by 3 gives 2 + 6 + 3 = 11.
        /// </summary>
        static float Surface(in Bounds box) => box.IsEmpty ? 0 : Vector3.Dot(box.Size, new(box.Size.Y, box.Size.Z, box.Size.X));

        static int SliceOf(in Entry entry, int axis, Vector3 from, Vector3 perMetre) => (int)((entry.Middle - from) * perMetre)[axis];

        /// <summary>
        /// Sweeps from the right, then from the left, so all 15 cuts are weighed without going
        /// through the entries again. Slices below FirstRight go left.
        /// </summary>
        static (float Cost, int FirstRight) BestCut(ReadOnlySpan<Entry> heap, int axis, Vector3 from, Vector3 perMetre)
        {
            Span<Bounds> boxes = stackalloc Bounds[Slices];
            Span<int> counts = stackalloc int[Slices];
            Span<float> rightCost = stackalloc float[Slices];
            boxes.Fill(Bounds.Empty);
            foreach (ref readonly var entry in heap)
            {
                int slice = SliceOf(entry, axis, from, perMetre);
                (boxes[slice], counts[slice]) = (boxes[slice].Join(entry.Box), counts[slice] + 1);
            }
            var (box, count) = (Bounds.Empty, 0);
            for (int slice = Slices - 1; slice > 0; slice--)
            {
                (box, count) = (box.Join(boxes[slice]), count + counts[slice]);
                rightCost[slice] = Surface(box) * count;
            }
            var best = (Cost: float.MaxValue, FirstRight: 0);
            (box, count) = (Bounds.Empty, 0);
            for (int slice = 1; slice < Slices; slice++)
            {
                (box, count) = (box.Join(boxes[slice - 1]), count + counts[slice - 1]);
                float cost = Surface(box) * count + rightCost[slice];
                // A cut with an empty side would not make the heap smaller. If no other exists,
                // the cost stays at float.MaxValue and Cut ignores this axis.
                if (count > 0 && count < heap.Length && cost < best.Cost) best = (cost, slice);
            }
            return best;
        }

        int AddLeaf(in Heap heap)
        {
            // Spare places keep edges of zero, whose tilt of 0 fails the Flattest test in Meet.
            var leaf = new Leaf();
            for (int i = 0; i < heap.Count; i++)
            {
                ref var face = ref faces[leaf.Faces[i] = entries[heap.Start + i].Face];
                (leaf.A, leaf.E1, leaf.E2) = (With(leaf.A, i, face.A), With(leaf.E1, i, face.E1), With(leaf.E2, i, face.E2));
            }
            leaves.Add(leaf);
            return leaves.Count - 1;
        }

        static Points With(in Points points, int place, Vector3 point) =>
            new(points.X.WithElement(place, point.X), points.Y.WithElement(place, point.Y), points.Z.WithElement(place, point.Z));
    }
}
