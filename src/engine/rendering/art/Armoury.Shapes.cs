/*
 * Builds the shapes of the five weapons, one method for each, out of bevelled outlines, boxes and
 * tubes put into the WeaponBuilder that is handed in. Armoury sets each method as the Build of its
 * kind. They share one space: x to the side, y up, z towards the muzzle; an outline lists its
 * corners as pairs of z and y after its width and bevel. Neighbouring solids mostly overlap by a
 * little, so whoever moves one must check those that it touches. The points given with each kind
 * in Armoury are set by hand to fit these numbers.
 */
using System.Numerics;
using static Engine.WeaponBuilder;

namespace Engine;

public static partial class Armoury
{
    /// <summary>
    /// The muzzle ends at z .60 and height .058, the same numbers as the second point of the Rifle
    /// in Armoury; a longer barrel needs both changed.
    /// </summary>
    static void BuildRifle(WeaponBuilder w)
    {
        w.Shape(w.Body, .046f, .007f, -.095f, .004f, .165f, .004f, .175f, .02f, .175f, .088f, .14f, .1f, -.07f, .1f, -.1f, .082f);   // receiver
        w.Shape(Gun, .05f, .009f, .165f, .012f, .40f, .02f, .418f, .034f, .418f, .08f, .40f, .094f, .165f, .094f);   // handguard
        // Four pads a side, from z .2 in steps of .052. Each is .034 long, which leaves gaps of
        // .018, and the last ends at .373, before the handguard does at .418. Centred at .0235,
        // they stand out just beyond its side at .025.
        for (int i = 0; i < 4; i++)
            foreach (int s in new[] { -1, 1 }) w.Part(Rubber, s * .0235f, .055f, .2f + i * .052f, .006f, .016f, .034f, .002f);
        w.Shape(w.Body, .036f, .008f, -.095f, .03f, -.095f, .084f, -.17f, .088f, -.3f, .086f, -.3f, -.05f, -.272f, -.05f, -.235f, -.012f, -.17f, .022f);   // stock
        w.Shape(Rubber, .04f, .008f, -.296f, .09f, -.326f, .084f, -.33f, -.052f, -.296f, -.056f);
        // At .05 it is wider than the receiver's .046, so it shows by .002 on either side instead
        // of lying in the same plane.
        w.Shape(w.Trim, .05f, .003f, -.02f, .03f, .11f, .03f, .13f, .05f, -.005f, .05f);   // colour flash
        w.Grip(Rubber);
        w.Trigger();
        w.Shape(Gun, .03f, .006f, .092f, .01f, .152f, .01f, .158f, -.06f, .178f, -.142f, .122f, -.158f, .1f, -.075f);   // magazine
        w.Shape(w.Trim, .034f, .005f, .12f, -.142f, .18f, -.128f, .184f, -.15f, .122f, -.166f);
        // Starts inside the handguard, which ends at .418, and runs .01 into the muzzle piece, so
        // that no gap shows at either joint.
        w.Tube(Bright, .41f, .53f, .058f, .0115f);
        w.Tube(Dark, .52f, .60f, .058f, .018f, .016f);
        w.Part(Dark, 0, .102f, .39f, .012f, .035f, .014f, .003f);   // front sight
        w.Rail(-.06f, .34f, .104f);
        w.Shape(Dark, .04f, .006f, -.01f, .112f, .085f, .112f, .09f, .125f, .09f, .165f, .075f, .175f, 0, .175f, -.012f, .16f);   // red dot sight
        // The panes are .004 thick and centred almost on the housing's end faces, so each shows a
        // little outside it: this one reaches .0915 where the housing ends at .09.
        w.Part(Glass, 0, .146f, .0895f, .03f, .036f, .004f, .001f);
        w.Part(Glass, 0, .146f, -.0105f, .03f, .034f, .004f, .001f);
        w.Shape(Rubber, .026f, .006f, .30f, .018f, .34f, .018f, .332f, -.05f, .306f, -.05f);   // front grip
        w.Part(Dark, .034f, .055f, .335f, .022f, .026f, .075f, .006f);   // side lamp
        w.Tube(new(0xBFE8FF, .5f, Glow: .5f), .37f, .376f, .055f, .009f, x: .034f, sides: 8);
    }

    static void BuildMachineGun(WeaponBuilder w)
    {
        w.Shape(w.Body, .062f, .009f, -.12f, 0, .2f, 0, .22f, .02f, .22f, .105f, .17f, .13f, -.09f, .125f, -.13f, .1f);
        w.Shape(Gun, .066f, .006f, -.05f, .098f, .16f, .103f, .15f, .142f, -.03f, .138f);   // feed cover
        w.Shape(Gun, .058f, .01f, .21f, .008f, .4f, .014f, .415f, .03f, .415f, .06f, .21f, .06f);
        w.Shape(w.Body, .04f, .009f, -.12f, .02f, -.12f, .1f, -.2f, .096f, -.32f, .09f, -.32f, -.07f, -.28f, -.07f, -.23f, -.01f);
        w.Shape(Rubber, .046f, .008f, -.316f, .096f, -.348f, .09f, -.35f, -.074f, -.316f, -.078f);
        w.Grip(Rubber);
        w.Trigger();
        w.Part(w.Trim, 0, -.075f, .135f, .115f, .13f, .1f, .012f);   // ammunition box
        w.Part(Dark, 0, -.006f, .135f, .09f, .022f, .085f, .004f);
        // Five rounds climb from height .02 to .092 while x goes from -.042 to -.030. The
        // receiver's side is at -.031, so the belt leans in until the last round meets it.
        for (int i = 0; i < 5; i++) w.Tube(Brass, .11f, .165f, .02f + i * .018f, .007f, x: -.042f + i * .003f, sides: 6);   // belt
        w.Tube(Gun, .4f, .7f, .07f, .028f, .026f, 12);
        // Rings .02 long, one every .044, at a radius of .032 round a jacket of at most .028. The
        // last ends at .665, still on the jacket, which ends at .7.
        for (int i = 0; i < 6; i++) w.Tube(Dark, .425f + i * .044f, .445f + i * .044f, .07f, .032f, sides: 12);
        w.Tube(Bright, .69f, .78f, .07f, .014f);
        w.Tube(Dark, .76f, .84f, .07f, .02f, .026f);
        // Hose and Bar are given no paint of their own, so it is set on the mesh beforehand.
        w.Mesh.Paint = Dark;   // carrying handle, folded bipod
        w.Mesh.Hose([new(0, .13f, .2f), new(0, .19f, .215f), new(0, .2f, .26f), new(0, .2f, .33f)], .011f, 6, 3);
        foreach (int s in new[] { -1, 1 })
        {
            w.Mesh.Bar(new(s * .02f, .035f, .66f), new(s * .05f, .012f, .42f), .009f, sides: 6);
            w.Part(Rubber, s * .05f, .01f, .41f, .022f, .018f, .04f, .005f);
        }
        w.Rail(-.03f, .12f, .146f);
        w.Part(Dark, 0, .165f, .1f, .03f, .03f, .012f, .003f);
    }

    static void BuildSniper(WeaponBuilder w)
    {
        w.Shape(w.Body, .046f, .01f, -.385f, .07f, -.39f, -.06f, -.35f, -.062f, -.29f, -.02f, -.2f, -.03f, -.12f, -.01f, -.09f, .01f, .18f, .004f, .42f, .014f,
            .44f, .03f, .43f, .05f, .12f, .062f, -.1f, .06f, -.16f, .075f);   // stock in one sweep
        w.Shape(Rubber, .05f, .008f, -.38f, .076f, -.414f, .07f, -.418f, -.064f, -.38f, -.066f);
        w.Shape(w.Trim, .04f, .008f, -.33f, .074f, -.15f, .078f, -.16f, .1f, -.31f, .1f);   // cheek rest
        w.Shape(Gun, .04f, .008f, -.1f, .045f, .2f, .045f, .21f, .06f, .2f, .088f, -.08f, .088f, -.11f, .075f);
        w.Grip(Rubber);
        w.Trigger();
        w.Shape(Gun, .03f, .005f, .1f, .01f, .165f, .01f, .165f, -.07f, .1f, -.075f);
        w.Tube(Gun, .19f, .56f, .062f, .019f, .015f);
        w.Tube(Bright, .55f, .88f, .062f, .0135f, .012f);
        // The box is centred on z, so .93 with a length of .1 runs from .88, where the barrel
        // ends, to .98, the muzzle point of the Sniper in Armoury.
        w.Part(Dark, 0, .062f, .93f, .05f, .032f, .1f, .008f);   // muzzle brake
        foreach (int s in new[] { -1, 1 }) for (int i = 0; i < 2; i++) w.Part(Rubber, s * .024f, .062f, .905f + i * .038f, .006f, .02f, .018f, .001f);
        w.Tube(Dark, -.06f, .2f, .135f, .019f, sides: 12);   // scope
        w.Tube(Dark, .17f, .28f, .135f, .024f, .034f, 14);
        w.Tube(Dark, -.12f, -.05f, .135f, .028f, .023f, 14);
        // Both lenses lie .001 outside the ends of the scope, at .28 and -.12, and are narrower
        // than its rims, so that a ring of dark stays round the glass.
        w.Tube(Glass, .281f, .284f, .135f, .029f, sides: 12);
        w.Tube(Glass, -.124f, -.121f, .135f, .022f, sides: 12);
        w.Part(Dark, 0, .165f, .07f, .024f, .024f, .028f, .006f);
        w.Part(Dark, .026f, .135f, .07f, .024f, .024f, .028f, .006f);
        // Each mount reaches from .087 to .123 in height: just into the receiver, whose top is at
        // .088, and into the scope's tube, whose underside is at .135 - .019 = .116. Raising the
        // scope alone would leave it floating.
        foreach (float z in new[] { 0f, .14f }) w.Part(Gun, 0, .105f, z, .03f, .036f, .026f, .004f);
        w.Mesh.Paint = Bright;   // bolt
        w.Mesh.Bar(new(.02f, .07f, -.02f), new(.07f, .045f, -.03f), .007f, sides: 6);
        // The knob sits just past the end of the bar, on the same line, so the two must be moved
        // together.
        w.Mesh.Ball(.074f, .042f, -.031f, .013f, .013f, .013f, 8);
        w.Mesh.Paint = Dark;
        foreach (int s in new[] { -1, 1 }) w.Mesh.Bar(new(s * .012f, .012f, .43f), new(s * .034f, .004f, .2f), .008f, sides: 6, closed: true);
    }

    static void BuildShotgun(WeaponBuilder w)
    {
        w.Shape(Gun, .05f, .008f, -.1f, .012f, .15f, .008f, .17f, .022f, .17f, .098f, -.06f, .1f, -.11f, .075f);
        w.Shape(w.Body, .044f, .011f, -.1f, .014f, -.1f, .075f, -.18f, .066f, -.33f, .052f, -.34f, -.07f, -.3f, -.072f, -.2f, -.02f);
        w.Shape(Rubber, .048f, .008f, -.328f, .056f, -.36f, .05f, -.366f, -.074f, -.33f, -.078f);
        w.Grip(w.Body);
        w.Trigger();
        w.Tube(Gun, .16f, .66f, .074f, .0185f);
        w.Tube(Dark, .16f, .59f, .034f, .0165f);
        w.Tube(Bright, .58f, .605f, .034f, .019f);
        // Spans heights .024 to .084 and so holds together the barrel at .074 and the tube below
        // it at .034, which do not touch each other.
        w.Part(Dark, 0, .054f, .6f, .03f, .06f, .02f, .005f);
        w.Shape(w.Body, .056f, .012f, .2f, .004f, .225f, -.004f, .36f, -.004f, .385f, .006f, .385f, .05f, .2f, .05f);   // pump
        // Ribs .062 wide on a pump of .056 stand out .003 a side; the last, at z .353, is still
        // within the pump's end at .385.
        for (int i = 0; i < 5; i++) w.Part(w.Trim, 0, .018f, .225f + i * .032f, .062f, .036f, .01f, .003f);
        for (int i = 0; i < 4; i++)                                                                                                      // spare shells
            using (w.Mesh.Place(-.034f, .056f, -.03f + i * .034f))
            {
                w.Mesh.Paint = Red; w.Mesh.Cylinder(-.014f, .034f, .0125f, sides: 8, bevel: .002f);
                w.Mesh.Paint = Brass; w.Mesh.Cylinder(-.03f, -.014f, .0135f, sides: 8, bevel: .002f);
            }
        w.Part(Dark, 0, .106f, .0f, .022f, .012f, .1f, .003f);
        w.Part(w.Trim, 0, .1f, .645f, .008f, .018f, .012f, .002f);
    }

    static void BuildLauncher(WeaponBuilder w)
    {
        w.Tube(w.Body, -.52f, .5f, .105f, .062f, sides: 16, bevel: .006f);
        w.Tube(Dark, -.62f, -.5f, .105f, .088f, .064f, 16, bevel: .004f);
        w.Tube(Rubber, -.624f, -.6f, .105f, .076f, sides: 16);
        foreach (float z in new[] { -.4f, -.1f, .2f, .46f }) w.Tube(Dark, z, z + .03f, .105f, .069f, sides: 16);
        // Yellow, black, yellow, edge to edge from .34 to .43, in the free stretch between two
        // rings. Their radius of .0645 lies over the tube's .062 and under the rings' .069.
        for (int i = 0; i < 3; i++) w.Tube(i % 2 == 0 ? Palette.Yellow : Palette.Black, .34f + i * .03f, .37f + i * .03f, .105f, .0645f, sides: 16);
        // The radius widens from .05 to .078, and the next cone starts with the same .078;
        // changing one without the other leaves a step. The Launcher's second point in Armoury, at
        // z .72, lies within that cone, not at the tip.
        w.Tube(w.Trim, .5f, .58f, .105f, .05f, .078f, 16);   // warhead
        w.Tube(w.Trim, .58f, .78f, .105f, .078f, .018f, 16);
        w.Tube(Bright, .775f, .82f, .105f, .016f, .01f, 8);
        w.Part(Dark, 0, .028f, .03f, .04f, .05f, .16f, .008f);
        w.Grip(Rubber);
        w.Trigger();
        // Its top at .045 goes just into the tube, whose underside is at .105 - .062 = .043.
        w.Shape(Rubber, .034f, .009f, .22f, .045f, .275f, .045f, .262f, -.07f, .232f, -.07f);
        w.Shape(Dark, .034f, .006f, .02f, .165f, .14f, .165f, .15f, .18f, .15f, .235f, .03f, .235f, .01f, .215f);   // sight
        w.Part(Glass, 0, .206f, .1515f, .026f, .038f, .004f, .001f);
        w.Part(Rubber, 0, .03f, -.16f, .09f, .03f, .14f, .012f);
    }
}
