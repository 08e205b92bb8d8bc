using System.Diagnostics.CodeAnalysis;
using Zarn.Online.Errors;

namespace Zarn.Online;

/// <summary>How an online call went that brings nothing back. Failures are values: no online call throws for them.</summary>
public sealed class OnlineAsyncResult
{
    /// <summary>It is done.</summary>
    public static readonly OnlineAsyncResult Done = new(null);

    private OnlineAsyncResult(Code? error) => Error = error;

    /// <summary>Why it failed; absent on success.</summary>
    public Code? Error { get; }

    [MemberNotNullWhen(false, nameof(Error))]
    public bool IsSuccess => Error is null;

    [MemberNotNullWhen(true, nameof(Error))]
    public bool Failed => Error is not null;

    public static implicit operator OnlineAsyncResult(Code error) => Failure(error);

    public static OnlineAsyncResult Failure(Code error) => new(error);

    /// <summary>A success with what the call brought back.</summary>
    public static OnlineAsyncResult<T> Success<T>(T result) where T : notnull => new(result, null);

    /// <summary>A failure, with what came back all the same, such as the answer that says why.</summary>
    public static OnlineAsyncResult<T> Failure<T>(Code error, T? result = default) where T : notnull => new(result, error);

    /// <summary>Nobody knows yet how it went, but it goes on.</summary>
    public static OnlineAsyncResult<T> OnItsWay<T>(Code silence, Task<OnlineAsyncResult<T>> end) where T : notnull => new(default, silence) { End = end };
}

/// <summary>How an online call went, and what it brought back.</summary>
/// <example>
/// <code>
/// OnlineAsyncResult&lt;EventLineup&gt; saved = await _events.RegisterLineup(contest, slots, Gone);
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

    /// <summary>Why it failed; absent on success.</summary>
    public Code? Error { get; }

    /// <summary>What came back; always there on success. A failed request may still carry the answer that refused it.</summary>
    public T? Result { get; }

    /// <summary>
    /// How it ends, while nobody knows that yet: what the player has asked for is on its way, and goes on whether or not somebody waits for
    /// it. Only what is run by <see cref="Errands"/> has it; every other failure is an end by itself.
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
