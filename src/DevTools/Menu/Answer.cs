using Zarn.DevTools.Host;
using Zarn.Online;
using Zarn.Online.Errors;

namespace Zarn.DevTools.Menu;

/// <summary>What became of the last thing that a window has asked of the league.</summary>
/// <typeparam name="T">What the league tells; what it only does, it tells as <see cref="Nothing"/>.</typeparam>
internal sealed class Answer<T> where T : notnull
{
    private Code? _error;
    private bool _isAwaited;

    /// <summary>What it has told last; absent until then.</summary>
    public T? Result { get; private set; }

    /// <summary>Whether the last question came to nothing. <see cref="Result"/> is then from an earlier one.</summary>
    public bool HasFailed => _error is not null;

    /// <summary>Waits for an answer without keeping the frame.</summary>
    public void Take(Task<OnlineAsyncResult<T>> question) => Background.Observe(Await(question));

    /// <summary>Says that one is awaited, or why there is none. The line is always there, so that no button moves away under a hand that presses it again.</summary>
    public void Show()
    {
        if (_isAwaited || _error is null)
            Gui.Text(_isAwaited ? "…" : "");
        else
            Gui.Text(_error.InFull, Gui.Red);
    }

    private async Task Await(Task<OnlineAsyncResult<T>> question)
    {
        _isAwaited = true;
        try
        {
            OnlineAsyncResult<T> answer = await question;
            // A write goes on after a silence, and is worth waiting for.
            if (answer.End is { } end)
                answer = await end;
            _error = answer.Error;
            if (answer.IsSuccess)
                Result = answer.Result;
        }
        finally
        {
            _isAwaited = false;
        }
    }
}

/// <summary>Answers of calls that bring nothing back.</summary>
internal readonly record struct Nothing
{
    public static async Task<OnlineAsyncResult<Nothing>> Of(Task<OnlineAsyncResult> call) =>
        await call is { Failed: true } answer ? answer.Error : default(Nothing);
}
