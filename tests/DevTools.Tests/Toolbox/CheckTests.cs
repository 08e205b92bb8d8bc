/*
 * Tests two ways of reporting trouble: an ImGui overlay that freezes the game on an exception, and
 * toolbox checks that throw only on request. Both rest on static switches, so Dispose puts
 * Gui.Presser and Check.RaiseExceptions back after each test. Two classes are called Assert, hence
 * the aliases: Assert judges, Check is judged.
 */
#define ZARN_ASSERTIONS
using Zarn.DevTools.Host;
using Zarn.DevTools.Toolbox.Checks;
using Zarn.Engine.Tests;
using Assert = Xunit.Assert;
using Check = Zarn.DevTools.Toolbox.Checks.Assert;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class CheckTests : IDisposable
{
    private readonly TestStage _test = new(1000, 800);

    public void Dispose()
    {
        Gui.Presser = null;
        Check.RaiseExceptions = false;
        _test.Dispose();
    }

    [Fact]
    public void The_first_exception_stops_the_game_and_can_be_copied()
    {
        ExceptionHandler handler = new();
        DearImGuiEngine gui = new();
        gui.Add(handler);
        _test.Stage.Root.Add(gui);
        _test.Stage.Root.Add(handler);
        EngineLog.Error("100 % sure that nothing has happened");
        _test.Step();
        // A logged error alone neither opens the overlay nor touches the time scale; it takes an
        // exception caught by Guard.Call.
        Assert.Equal((false, 1), (handler.IsVisible, Time.Scale));

        Guard.Call(static () => throw new InvalidOperationException("50%s"));
        Guard.Call(static () => throw new InvalidOperationException("Later"));
        // Answers true for one label, so that button counts as pressed without a mouse.
        Gui.Presser = static label => label == "Copy to clipboard";
        _test.Step();
        _test.Step();
        Assert.Equal(0, Time.Scale);
        // The first exception stays on show although "Later" followed it. Only the beginning is
        // compared, because the stack trace depends on the machine.
        Assert.StartsWith("Exception: InvalidOperationException: 50%s\nSystem.InvalidOperationException: 50%s\n   at ", _test.Stage.Window.Clipboard, StringComparison.Ordinal);

        handler.SendMessageToSupport();
        Assert.Equal($"Could not find the ExceptionReporter.exe in path: {ExceptionHandler.ExceptionReporterPath}", _test.TakeErrors()[^1]);
    }

    [Fact]
    public void A_failed_check_says_what_was_expected()
    {
        Element gone = new();
        gone.Destroy();
        Check.IsTrue(false, "silent as long as nobody wants exceptions");
        Check.RaiseExceptions = true;
        // Without a message this overload must not throw, even with RaiseExceptions on; a null
        // message, as used below, does throw.
        Check.IsTrue(false);
        Check.IsTrue(true, "holds");
        Check.IsNull(gone, "what is destroyed isn't there");
        Check.AreEqual(gone, null, "and equals nothing");
        Check.AreEqual("a", "A", "by the comparer", StringComparer.OrdinalIgnoreCase);

        string line = Environment.NewLine;
        Assert.Equal($"Assertion failed. Value was False{line}Expected: True\ncheck", MessageOf(static () => Check.IsTrue(false, "check")));
        Assert.Equal($"Assertion failed. Value was True{line}Expected: False", MessageOf(static () => Check.IsFalse(true, null)));
        // The message prints the second argument first: AreEqual(3, 4) reads "4 == 3".
        Assert.Equal($"Assertion failed. Values are not equal.{line}Expected: 4 == 3", MessageOf(static () => Check.AreEqual(3, 4, null, EqualityComparer<int>.Default)));
        Assert.Equal($"Assertion failed. Values are equal.{line}Expected: 3 != 3", MessageOf(static () => Check.AreNotEqual(3, 3, null, EqualityComparer<int>.Default)));
        Assert.Equal($"Assertion failed. Value was Null{line}Expected: Value was not Null", MessageOf(() => Check.IsNotNull(gone, null)));
        Assert.Equal($"Assertion failed. Value was not Null{line}Expected: Value was Null", MessageOf(static () => Check.IsNull("", null)));
    }

    private static string MessageOf(Action check) => Assert.Throws<AssertionException>(check).Message;
}
