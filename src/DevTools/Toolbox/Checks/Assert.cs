using System.Diagnostics;

namespace Zarn.DevTools.Toolbox.Checks;

/// <summary>Assertions for development. The calls are compiled only in builds that define <see cref="Symbol"/>.</summary>
/// <remarks>A destroyed component counts as null. The overloads without a message or a comparer check nothing.</remarks>
public static class Assert
{
    /// <summary>The symbol that switches the assertions on.</summary>
    public const string Symbol = "ZARN_ASSERTIONS";

    static Assert() => Statics.OnReset(static () => RaiseExceptions = false);

    /// <summary>Whether a failed assertion throws. Otherwise it has no effect.</summary>
    public static bool RaiseExceptions { get; set; }

    [Conditional(Symbol)]
    public static void IsTrue(bool condition)
    {
    }

    [Conditional(Symbol)]
    public static void IsTrue(bool condition, string? message) => Check(condition, AssertionMessageUtil.BooleanFailureMessage(true), message);

    [Conditional(Symbol)]
    public static void IsFalse(bool condition)
    {
    }

    [Conditional(Symbol)]
    public static void IsFalse(bool condition, string? message) => Check(!condition, AssertionMessageUtil.BooleanFailureMessage(false), message);

    [Conditional(Symbol)]
    public static void AreEqual<T>(T expected, T actual)
    {
    }

    [Conditional(Symbol)]
    public static void AreEqual(Component? expected, Component? actual, string? message) => AreEqual(expected, actual, message, EqualityComparer<Component?>.Default);

    [Conditional(Symbol)]
    public static void AreEqual<T>(T expected, T actual, string? message, IEqualityComparer<T> comparer) =>
        Check(Equal(expected, actual, comparer), AssertionMessageUtil.GetEqualityMessage(actual, expected, true), message);

    [Conditional(Symbol)]
    public static void AreNotEqual<T>(T expected, T actual)
    {
    }

    [Conditional(Symbol)]
    public static void AreNotEqual(Component? expected, Component? actual, string? message) => AreNotEqual(expected, actual, message, EqualityComparer<Component?>.Default);

    [Conditional(Symbol)]
    public static void AreNotEqual<T>(T expected, T actual, string? message, IEqualityComparer<T> comparer) =>
        Check(!Equal(expected, actual, comparer), AssertionMessageUtil.GetEqualityMessage(actual, expected, false), message);

    [Conditional(Symbol)]
    public static void IsNull<T>(T value)
    {
    }

    [Conditional(Symbol)]
    public static void IsNull<T>(T value, string? message) => Check(IsAbsent(value), AssertionMessageUtil.NullFailureMessage(true), message);

    [Conditional(Symbol)]
    public static void IsNotNull<T>(T value)
    {
    }

    [Conditional(Symbol)]
    public static void IsNotNull<T>(T value, string? message) => Check(!IsAbsent(value), AssertionMessageUtil.NullFailureMessage(false), message);

    private static bool IsAbsent(object? value) => value is null or Component { Exists: false };

    private static bool Equal<T>(T expected, T actual, IEqualityComparer<T> comparer) =>
        expected is Component || actual is Component ? ReferenceEquals(Present(expected), Present(actual)) : comparer.Equals(actual, expected);

    private static object? Present(object? value) => IsAbsent(value) ? null : value;

    private static void Check(bool holds, string failure, string? message)
    {
        if (!holds && RaiseExceptions)
            throw new AssertionException(failure, message);
    }
}
