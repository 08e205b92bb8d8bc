using System.Numerics;

namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Conversions between arcs and angles, and comparisons with a tolerance. All comparisons with NaN are false.</summary>
public static class Math
{
    public const float FloatEpsilon = 0.000001f;
    public const double DoubleEpsilon = 0.000001;
    public const float OneOverPI = 1 / MathF.PI;
    public const float TwoPI = MathF.Tau;
    public const float TwoOverPI = 2 / MathF.PI;
    public const float HalfPI = MathF.PI / 2;

    public static float CirclePerimeter(float radius) => radius * TwoPI;

    /// <summary>The angle of an arc, in degrees.</summary>
    public static float ArcLengthToAngle(float radius, float length) => length / radius * (180 / MathF.PI);

    /// <summary>The length of an arc. The angle is in degrees.</summary>
    public static float AngleToArcLength(float radius, float angle) => angle * MathF.PI * radius / 180;

    public static bool IsNullWithEpsilon(float value, float epsilon) => MathF.Abs(value) <= epsilon;

    public static bool IsNullWithEpsilon(Vector2 value, float epsilon) =>
        IsNullWithEpsilon(value.X, epsilon) && IsNullWithEpsilon(value.Y, epsilon);

    public static bool IsNullWithEpsilon(Vector3 value, float epsilon) =>
        IsNullWithEpsilon(value.X, epsilon) && IsNullWithEpsilon(value.Y, epsilon) && IsNullWithEpsilon(value.Z, epsilon);

    public static bool IsEqualWithEpsilon(float x, float y, float epsilon) => IsNullWithEpsilon(x - y, epsilon);

    public static bool IsEqualWithEpsilon(double x, double y, double epsilon) => double.Abs(x - y) <= epsilon;

    public static bool IsEqualWithEpsilon(Vector3 x, Vector3 y, float epsilon) => IsNullWithEpsilon(x - y, epsilon);

    /// <summary>Whether x is smaller by more than the epsilon.</summary>
    public static bool LesserWithEpsilon(float x, float y, float epsilon) => y - x > epsilon;

    /// <summary>Whether x is smaller, or larger by less than the epsilon. With an epsilon of 0 equal numbers don't count.</summary>
    public static bool LesserOrEqualWithEpsilon(float x, float y, float epsilon) => y + epsilon > x;

    /// <summary>Whether x is larger by more than the epsilon.</summary>
    public static bool GreaterWithEpsilon(float x, float y, float epsilon) => x - y > epsilon;

    /// <summary>Whether x is larger, or smaller by less than the epsilon. With an epsilon of 0 equal numbers don't count.</summary>
    public static bool GreaterOrEqualWithEpsilon(float x, float y, float epsilon) => x + epsilon > y;
}
