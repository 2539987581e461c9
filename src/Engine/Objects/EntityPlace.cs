using System.Numerics;

namespace Vantor.Engine;

public sealed partial class Entity
{
    const float Radians = MathF.PI / 180;

    Vector3 _position, _scale = Vector3.One, _angles;
    Matrix4x4 _world;
    bool _worldIsRight;

    /// <summary>An element of the interface gets its place from its rectangle.</summary>
    internal Rect? RectOf { get; private set; }
    /// <summary>Where the object was before the last physics step moved it; none if it did not.</summary>
    internal Vector3? BeforeStep;

    public Vector3 LocalPosition
    {
        get => RectOf is { } rect ? rect.LocalPosition : _position;
        set
        {
            if (RectOf is { } rect) { rect.LocalPosition = value; return; }
            if (!Smooth.InStep) BeforeStep = null;
            if (_position == value) return;
            if (Smooth.InStep) Smooth.Note(this, _position);
            _position = value;
            Invalidate();
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set
        {
            if (Parent == null) LocalPosition = value;
            else if (Matrix4x4.Invert(Parent.World, out var toParent)) LocalPosition = Vector3.Transform(value, toParent);
        }
    }

    public Vector3 Scale
    {
        get => _scale;
        set { if (_scale == value) return; _scale = value; Invalidate(); }
    }

    /// <summary>Degrees; z turns first, then x, then y. z reads 0 to 360.</summary>
    public Vector3 Angles
    {
        get => _angles;
        set
        {
            value.Z = (value.Z % 360 + 360) % 360;
            if (_angles == value) return;
            _angles = value;
            Invalidate();
        }
    }

    public float AngleZ { get => Angles.Z; set => Angles = Angles with { Z = value }; }

    public ref readonly Matrix4x4 World
    {
        get
        {
            if (!_worldIsRight)
            {
                _world = Parent == null ? LocalMatrix() : LocalMatrix() * Parent.World;
                _worldIsRight = true;
            }
            return ref _world;
        }
    }

    Matrix4x4 LocalMatrix()
    {
        var matrix = Matrix4x4.CreateScale(_scale);
        if (_angles.Z != 0) matrix *= Matrix4x4.CreateRotationZ(_angles.Z * Radians);
        if (_angles.X != 0) matrix *= Matrix4x4.CreateRotationX(_angles.X * Radians);
        if (_angles.Y != 0) matrix *= Matrix4x4.CreateRotationY(_angles.Y * Radians);
        matrix.Translation = LocalPosition;
        return matrix;
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);
    public Vector3 ToLocal(Vector3 world) => Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(world, inverse) : default;
    /// <summary>Turned as the object is, with the same length.</summary>
    public Vector3 DirectionToWorld(Vector3 local) => WithLengthOf(local, Vector3.TransformNormal(local, World));

    static Vector3 WithLengthOf(Vector3 original, Vector3 turned) =>
        turned == default ? default : Vector3.Normalize(turned) * original.Length();

    /// <summary>Place, turn or scale changed, here or in the rectangle: everything below moves along.</summary>
    internal void Invalidate()
    {
        _worldIsRight = false;
        if (_shown) TellShapes();
        foreach (var child in _children) child.Invalidate();
    }

    void TellShapes()
    {
        if (_shapes == null) return;
        foreach (var shape in _shapes) if (shape.On) Space.Changed(shape);
    }

    /// <summary>The place that drawing shows for a while. Shapes keep the real one.</summary>
    internal void DrawAt(Vector3 position)
    {
        _position = position;
        ForgetWorld();
    }

    void ForgetWorld()
    {
        _worldIsRight = false;
        foreach (var child in _children) child.ForgetWorld();
    }

    /// <summary>Finds local values that give this place in the world below the present parent.</summary>
    void TakeWorldPlace(in Matrix4x4 world)
    {
        var toParent = Matrix4x4.Identity;
        if (Parent != null && !Matrix4x4.Invert(Parent.World, out toParent)) return;
        var local = world * toParent;
        LocalPosition = local.Translation;
        // Most parents neither turn nor stretch: then turn and scale stay to the last digit.
        if (SameTurnAndScale(local, LocalMatrix())) return;
        Scale = new Vector3(Row(local, 0).Length(), Row(local, 1).Length(), Row(local, 2).Length()) * SignsFor(local);
        Angles = AnglesOf(local);
    }

    static Vector3 Row(in Matrix4x4 matrix, int row) => new(matrix[row, 0], matrix[row, 1], matrix[row, 2]);

    static bool SameTurnAndScale(in Matrix4x4 one, in Matrix4x4 other)
    {
        for (int row = 0; row < 3; row++)
            if ((Row(one, row) - Row(other, row)).LengthSquared() > 1e-10f * (1 + Row(other, row).LengthSquared())) return false;
        return true;
    }

    /// <summary>A mirrored object stays mirrored along the axis on which it was.</summary>
    Vector3 SignsFor(in Matrix4x4 local)
    {
        var signs = new Vector3(MathF.CopySign(1, _scale.X), MathF.CopySign(1, _scale.Y), MathF.CopySign(1, _scale.Z));
        bool mirrored = signs.X * signs.Y * signs.Z < 0;
        if (mirrored != local.GetDeterminant() < 0) signs.X = -signs.X;
        return signs;
    }

    Vector3 AnglesOf(in Matrix4x4 local)
    {
        Vector3 x = Unit(Row(local, 0), _scale.X), y = Unit(Row(local, 1), _scale.Y), z = Unit(Row(local, 2), _scale.Z);
        // The rows of a turn about z, then x, then y; looking straight along an axis leaves only the turn about z.
        float sine = Math.Clamp(-z.Y, -1, 1);
        return MathF.Abs(sine) > 0.99999f
            ? new Vector3(MathF.CopySign(90, sine), 0, MathF.Atan2(-y.X, x.X) / Radians)
            : new Vector3(MathF.Asin(sine), MathF.Atan2(z.X, z.Z), MathF.Atan2(x.Y, y.Y)) / Radians;
    }

    static Vector3 Unit(Vector3 row, float scale) => row.LengthSquared() < 1e-12f ? default : Vector3.Normalize(row) * MathF.CopySign(1, scale);
}
