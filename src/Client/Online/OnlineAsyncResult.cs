using System.Diagnostics.CodeAnalysis;
using Zarn.Online.Errors;

namespace Zarn.Online;

/// <summary>The result of an online call without a value. Failures are returned; online calls don't throw them.</summary>
public sealed class OnlineAsyncResult
{
    /// <summary>A success.</summary>
    public static readonly OnlineAsyncResult Done = new(null);

    private OnlineAsyncResult(Code? error) => Error = error;

    /// <summary>Why it failed; null after a success.</summary>
    public Code? Error { get; }

    [MemberNotNullWhen(false, nameof(Error))]
    public bool IsSuccess => Error is null;

    [MemberNotNullWhen(true, nameof(Error))]
    public bool Failed => Error is not null;

    public static implicit operator OnlineAsyncResult(Code error) => Failure(error);

    public static OnlineAsyncResult Failure(Code error) => new(error);

    /// <summary>Creates a success with a value.</summary>
    public static OnlineAsyncResult<T> Success<T>(T result) where T : notnull => new(result, null);

    /// <summary>Creates a failure. It may have a value too, such as the answer that explains it.</summary>
    public static OnlineAsyncResult<T> Failure<T>(Code error, T? result = default) where T : notnull => new(result, error);

    /// <summary>Creates a result for a call that is still running and whose outcome isn't known yet.</summary>
    public static OnlineAsyncResult<T> OnItsWay<T>(Code silence, Task<OnlineAsyncResult<T>> end) where T : notnull => new(default, silence) { End = end };
}

/// <summary>The result of an online call, with its value.</summary>
/// <example>
/// <code>
/// OnlineAsyncResult&lt;EventLineup&gt; saved = await _events.RegisterLineup(contest, active, benched);
/// if (saved.Failed)
///     ErrorPopup.Show(saved.Error);
/// else
///     LineupSaved(saved.Result);
/// </code>
/// </example>
public sealed class OnlineAsyncResult<T> where T : notnull
{
    internal OnlineAsyncResult(T? result, Code? error)
    {
        Result = result;
        Error = error;
    }

    /// <summary>Why it failed; null after a success.</summary>
    public Code? Error { get; }

    /// <summary>The value; never null after a success. A failed request may have the league's refusal here.</summary>
    public T? Result { get; }

    /// <summary>
    /// The final result, if the outcome isn't known yet: the request goes on, whether or not anybody waits for it. Only set for calls
    /// that are run by <see cref="Errands"/>. Null means that this result is final.
    /// </summary>
    public Task<OnlineAsyncResult<T>>? End { get; internal init; }

    [MemberNotNullWhen(true, nameof(Result))]
    [MemberNotNullWhen(false, nameof(Error))]
    public bool IsSuccess => Error is null;

    [MemberNotNullWhen(false, nameof(Result))]
    [MemberNotNullWhen(true, nameof(Error))]
    public bool Failed => Error is not null;

    public static implicit operator OnlineAsyncResult<T>(T result) => OnlineAsyncResult.Success(result);

    public static implicit operator OnlineAsyncResult<T>(Code error) => OnlineAsyncResult.Failure<T>(error);
}
