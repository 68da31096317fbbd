using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// What a camera's picture begins with.
public enum Backdrop { Sky, Color, Nothing }

/// Looks along its object's forward side and shows what it sees on the screen or in a texture.
public sealed class Camera : Component
{
    /// Height of the view in degrees.
    [Stored("fieldOfView")] public float FieldOfView = 60;

    /// Without perspective: a map or plan, on which only flat signs show.
    [Stored("orthographic")] public bool Orthographic;

    /// Half the height of the view in metres, without perspective.
    [Stored("orthographicSize")] public float OrthographicSize = 5;

    [Stored("near")] public float Near = .1f;
    [Stored("far")] public float Far = 400;

    [Stored("backdrop")] public Backdrop Backdrop = Backdrop.Sky;
    [Stored("color")] public Color Color = Color.Black;

    /// Cameras draw in the order of this number.
    [Stored("depth")] public float Depth;

    /// The layers that it sees; usually all but the signs that only a map shows.
    [Stored("layers")] public LayerSet LayerMask = ~Layers.Mask("Map");

    /// Keeps the distances of what it sees, for effects that ask for them.
    [Stored("depthTexture")] public bool DepthTexture;

    /// What it draws into instead of the screen.
    [Stored("target")] public Texture? Target;

    /// A picture in a texture is renewed once in so many frames: a map needs fewer than an eye.
    [Stored("everyFrames")] public int EveryFrames = 1;

    /// In which frame that was. Frames that are not drawn count, too: after a hurry the next picture is new.
    internal long RenewedIn = long.MinValue / 2;

    /// Its pictures are for looking, not for playing: bodies keep their details much farther away, and have no line in their side's colour.
    [Stored("film")] public bool Film;

    /// It looks through a round glass as high as the picture.
    public bool HasEyepiece;

    /// Round places of the picture in which one sees through whatever opens: see Renderer.Opens. The middle, from the lower left, then half the
    /// breadth and half the height, as shares of the picture; one without a breadth is none.
    public readonly Vector4[] Openings = new Vector4[MostOpenings];
    public const int MostOpenings = 3;

    /// Still things of which the picture's beginning cuts away much are not drawn at all: the rest would hang in the air in pieces.
    public bool LeavesOutCut;

    /// Whom it follows from behind, if it leaves out what is cut: still things that stand before the lens, but behind him, are not drawn either.
    public Followed? Follows;

    /// Shows its last picture again instead of a new one, which costs next to nothing: for a world that waits behind something else.
    public bool Still;

    [Stored] Vector4 viewport = new(0, 0, 1, 1);
    CameraView aimed;

    /// The part of the screen that it fills. What lies beyond the screen is cut off.
    public Viewport Viewport
    {
        get => new Viewport(viewport.X, viewport.Y, viewport.Z, viewport.W).Clamped;
        set => viewport = new(value.X, value.Y, value.Width, value.Height);
    }

    /// Everything that is on, in the order of switching on.
    public static IReadOnlyList<Camera> All => Drawables.Cameras;

    /// The first enabled camera on an object tagged "MainCamera", or none.
    public static Camera? Main
    {
        get
        {
            foreach (var camera in Drawables.Cameras) if (camera.Object.Tag == "MainCamera") return camera;
            return null;
        }
    }

    /// Size of its picture in the screen's pixels, or the texture's.
    public int PixelWidth => (int)MathF.Round((Target == null ? Screen.Width : Target.Width) * Viewport.Width);
    public int PixelHeight => (int)MathF.Round((Target == null ? Screen.Height : Target.Height) * Viewport.Height);

    public float Aspect => PixelWidth / (float)Math.Max(1, PixelHeight);

    /// What it sees now.
    internal CameraView View => new(Object.Position, Object.Rotation,
        Orthographic ? CameraView.Orthographic(OrthographicSize, Aspect, Near, Far)
            : CameraView.Perspective(FieldOfView, Aspect, Near, Far)) { IsFilm = Film, LeavesOutCut = LeavesOutCut, Follows = Follows, Openings = Openings };

    /// What it sees in this frame's picture.
    internal ref readonly CameraView Aimed => ref aimed;
    internal void Aim() => aimed = View;

    /// The place of a point in the picture: 0 to 1 from the lower left, and its distance along the view; 0 or less is behind.
    public Vector3 WorldToViewport(Vector3 point)
    {
        var view = View;
        var p = Vector4.Transform(new Vector4(point, 1), view.Clip);
        float distance = Vector3.Dot(point - view.Eye, view.Forward);
        float w = Orthographic ? 1 : MathF.CopySign(MathF.Max(MathF.Abs(p.W), 1e-6f), p.W);
        return new(p.X / w * .5f + .5f, p.Y / w * .5f + .5f, distance);
    }

    /// The point that lies at a place of the picture, so far along the view.
    public Vector3 ViewportToWorld(Vector3 place)
    {
        var view = View;
        var (from, direction) = Ray(view, new(place.X, place.Y));
        float ahead = Vector3.Dot(direction, view.Forward), start = Vector3.Dot(from - view.Eye, view.Forward);
        return from + direction * ((place.Z - start) / ahead);
    }

    /// The same in the screen's pixels, counted from the lower left.
    public Vector3 WorldToScreen(Vector3 point)
    {
        var p = WorldToViewport(point);
        var v = Viewport;
        return new((v.X + p.X * v.Width) * Width, (v.Y + p.Y * v.Height) * Height, p.Z);
    }

    public Vector3 ScreenToWorld(Vector3 place) => ViewportToWorld(new(OnViewport(new(place.X, place.Y)), place.Z));

    /// The line of sight through a pixel: its beginning on the near plane, and its direction.
    public (Vector3 Origin, Vector3 Direction) ScreenRay(Vector2 pixel) => Ray(View, OnViewport(pixel));

    int Width => Target == null ? Screen.Width : Target.Width;
    int Height => Target == null ? Screen.Height : Target.Height;

    Vector2 OnViewport(Vector2 pixel)
    {
        var v = Viewport;
        return new((pixel.X / Width - v.X) / MathF.Max(v.Width, 1e-6f), (pixel.Y / Height - v.Y) / MathF.Max(v.Height, 1e-6f));
    }

    static (Vector3, Vector3) Ray(in CameraView view, Vector2 place)
    {
        Vector3 near = Unproject(view, place, -1), far = Unproject(view, place, 1);
        return (near, Vectors.Normalise(far - near));
    }

    static Vector3 Unproject(in CameraView view, Vector2 place, float depth)
    {
        var p = Vector4.Transform(new Vector4(place.X * 2 - 1, place.Y * 2 - 1, depth, 1), view.FromClip);
        return new Vector3(p.X, p.Y, p.Z) / p.W;
    }

    protected override void Activated() => Drawables.Cameras.Add(this);
    protected override void Deactivated() => Drawables.Cameras.Remove(this);
}
