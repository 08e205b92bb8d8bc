using Zarn.DevTools.Host;
using Zarn.Online;
using Zarn.Online.Errors;

namespace Zarn.DevTools.Menu;

/// <summary>The result of a window's last request to the league.</summary>
/// The type of the answer; <see cref="Nothing"/> for requests that return none.
internal sealed class Answer<T> where T : notnull
{
    private Code? _error;
    private bool _isAwaited;

    /// <summary>The last answer; null before the first one.</summary>
    public T? Result { get; private set; }

    /// <summary>Whether the last request has failed. <see cref="Result"/> is then from an earlier one.</summary>
    public bool HasFailed => _error is not null;

    /// <summary>Waits for a request's answer in the background.</summary>
    public void Take(Task<OnlineAsyncResult<T>> question) => Background.Observe(Await(question));

    /// <summary>
    /// Shows whether an answer is awaited, or why there is none. The line is always there, so that buttons below it don't move.
    /// </summary>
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
            // An errand without an answer goes on, so its end is awaited too.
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

/// <summary>The answer of requests that return nothing.</summary>
internal readonly record struct Nothing
{
    public static async Task<OnlineAsyncResult<Nothing>> Of(Task<OnlineAsyncResult> call) =>
        await call is { Failed: true } answer ? answer.Error : default(Nothing);
}
