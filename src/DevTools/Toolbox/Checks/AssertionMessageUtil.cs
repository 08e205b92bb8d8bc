namespace Zarn.DevTools.Toolbox.Checks;

/// <summary>The messages of failed assertions.</summary>
public static class AssertionMessageUtil
{
    private const string Expected = "Expected:", AssertionFailed = "Assertion failed.";

    public static string GetMessage(string failureMessage) => $"{AssertionFailed} {failureMessage}";

    public static string GetMessage(string failureMessage, string expected) => GetMessage($"{failureMessage}{Environment.NewLine}{Expected} {expected}");

    public static string BooleanFailureMessage(bool expected) => GetMessage($"Value was {!expected}", $"{expected}");

    public static string GetEqualityMessage(object? actual, object? expected, bool expectEqual) =>
        GetMessage($"Values are {(expectEqual ? "not " : "")}equal.", $"{actual} {(expectEqual ? "==" : "!=")} {expected}");

    public static string NullFailureMessage(bool expectNull) => GetMessage($"Value was {(expectNull ? "not " : "")}Null", $"Value was {(expectNull ? "" : "not ")}Null");
}
