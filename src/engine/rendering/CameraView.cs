using System;
using System.Numerics;

namespace Engine;

/// What a camera sees at one moment: where it stands, and how the world is laid on its picture.
readonly struct CameraView
{
    public readonly Vector3 Eye;
    public readonly Quaternion Rotation;

    /// From the world to the picture, -1 to 1 on every axis; the fourth number is the distance along the view.
    public readonly Matrix4x4 Clip;
    public readonly Matrix4x4 FromClip;

    /// How large things appear: 1 over the tangent of half the view's angle.
    public readonly float Zoom;

    /// What turns a depth d of the picture, -1 to 1, back into metres: Y / (d - X). Zero without perspective.
    public readonly Vector2 Depths;

    public CameraView(Vector3 eye, Quaternion rotation, in Matrix4x4 projection)
    {
        Zoom = projection.M22;
        Depths = new Vector2(projection.M33, projection.M43) * projection.M34;
        (Eye, Rotation) = (eye, rotation);
        Clip = Matrix4x4.CreateTranslation(-eye) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(rotation)) * projection;
        Matrix4x4.Invert(Clip, out FromClip);
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far)
    {
        float f = 1 / MathF.Tan(fieldOfView * MathF.PI / 360);
        return new(f / aspect, 0, 0, 0, 0, f, 0, 0, 0, 0, (far + near) / (far - near), 1, 0, 0, -2 * far * near / (far - near), 0);
    }

    public static Matrix4x4 Orthographic(float halfHeight, float aspect, float near, float far) =>
        new(1 / (halfHeight * aspect), 0, 0, 0, 0, 1 / halfHeight, 0, 0, 0, 0, 2 / (far - near), 0, 0, 0, -(far + near) / (far - near), 1);

    /// Whether anything of a box can be in the picture.
    public bool Sees(in Bounds box)
    {
        var m = Clip;
        return Reaches(m.M14 + m.M11, m.M24 + m.M21, m.M34 + m.M31, m.M44 + m.M41, box)
            && Reaches(m.M14 - m.M11, m.M24 - m.M21, m.M34 - m.M31, m.M44 - m.M41, box)
            && Reaches(m.M14 + m.M12, m.M24 + m.M22, m.M34 + m.M32, m.M44 + m.M42, box)
                && Reaches(m.M14 - m.M12, m.M24 - m.M22, m.M34 - m.M32, m.M44 - m.M42, box)
            && Reaches(m.M14 + m.M13, m.M24 + m.M23, m.M34 + m.M33, m.M44 + m.M43, box);
    }

    /// Whether a box reaches over a plane to its inner side.
    static bool Reaches(float x, float y, float z, float w, in Bounds box) =>
        x * (x > 0 ? box.Max.X : box.Min.X) + y * (y > 0 ? box.Max.Y : box.Min.Y) + z * (z > 0 ? box.Max.Z : box.Min.Z) + w >= 0;
}
