using System.Collections.Immutable;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Online;

/// <summary>A running errand, see <see cref="Errands"/>. It repeats its requests, under the same key, until the league answers.</summary>
public sealed class Errand
{
    /// <summary>After how many missing answers in a row the league is asked how things stand. Up to then, repeating the request says that best.</summary>
    private const int ShortSilences = 3;

    /// <summary>How long the player waits for an answer.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);

    private static readonly TimeoutPolicy _attempt = new() { Timeout = (int)_patience.TotalMilliseconds };
    private static readonly GrowingPause _pauses = new(TimeSpan.FromMilliseconds(100), TimeSpan.FromSeconds(10));

    private readonly OnlineSDK _online;
    private readonly Action _wentSilent;
    private readonly TaskCompletionSource<Code> _silence = new(TaskCreationOptions.RunContinuationsAsynchronously);

    internal Errand(OnlineSDK online, string what, ImmutableHashSet<Guid> about, Action wentSilent, CancellationToken leaving) =>
        (_online, What, About, _wentSilent, Leaving) = (online, what, about, wentSilent, leaving);

    /// <summary>Whether the player has stopped waiting, because there was no answer for too long. The errand goes on.</summary>
    public bool IsOnItsWay => _silence.Task.IsCompleted;

    internal string What { get; }

    internal string? Name { get; init; }

    internal bool OutlastsTheGame { get; init; }

    internal ImmutableHashSet<Guid> About { get; }

    /// <summary>Cancelled when the player signs out.</summary>
    internal CancellationToken Leaving { get; }

    /// <summary>Ends when the player stops waiting.</summary>
    internal Task<Code> Silence => _silence.Task;

    /// <summary>The errand's result, a task of <see cref="OnlineAsyncResult{T}"/>.</summary>
    internal Task End { get; set; } = Task.CompletedTask;

    /// <summary>Sends a request until the league answers. A failure is therefore a refusal by the league, and final.</summary>
    /// <param name="request">The change to make. It is repeated under the same key, so the league makes it only once.</param>
    /// <param name="call">The kind of call.</param>
    /// <param name="ask">Called after a request without an answer. Finds out whether the change has been made, and returns its result;
    /// null when that can't be seen.</param>
    public Task<OnlineAsyncResult<T>> Send<T>(ZarnHttpRequest request, OnlineCall call, Func<Task<T?>>? ask = null) where T : class =>
        Insist(() => _online.Send<T>(request with { ReportsSilence = true }, call with { Timeout = _attempt }), ask);

    /// <inheritdoc cref="Send{T}(ZarnHttpRequest, OnlineCall, Func{Task{T}})"/>
    public Task<OnlineAsyncResult<T>> Send<T>(ServicesRequest<T> request, OnlineCall call, Func<Task<T?>>? ask = null) where T : class =>
        Insist(() => _online.Send(request with { ReportsSilence = true }, call with { Timeout = _attempt }), ask);

    /// <summary>Lets the player stop waiting, for another reason than a missing answer.</summary>
    public void TakeLonger(Code reason)
    {
        if (!_silence.TrySetResult(reason))
            return;
        Logger.WarningAll(LogCategory.Online, "{0} is on its way, and nobody knows how it ends: {1}", What, reason.InFull);
        _wentSilent();
    }

    private async Task<OnlineAsyncResult<T>> Insist<T>(Func<Task<OnlineAsyncResult<T>>> send, Func<Task<T?>>? ask) where T : class
    {
        Leaving.ThrowIfCancellationRequested();
        // Without a network the request isn't sent, so its failure is certain.
        bool isSent = _online.Connection.HasInternetConnection;
        TimeSpan begin = Time.Real;
        for (int silences = 0; ; silences++)
        {
            OnlineAsyncResult<T> answer = await send();
            // The player has signed out, or another one has signed in.
            Leaving.ThrowIfCancellationRequested();
            bool isSilent = answer.Error is { IsSilence: true };
            if (answer.IsSuccess || !isSent || (!isSilent && silences == 0))
                return answer;
            // The league may have made the change at an earlier attempt, whose answer was lost, and now refuse a second one.
            bool isWorthALook = !isSilent || silences >= ShortSilences || Time.Real - begin >= _patience;
            if (isWorthALook && ask is not null && await ask() is { } done)
                return done;
            if (!isSilent)
                return answer;
            TimeSpan pause = _pauses.After(silences + 1), patience = begin + _patience - Time.Real;
            if (patience <= TimeSpan.Zero)
                TakeLonger(answer.Error!);
            // The pause ends early when the player's patience does.
            await Time.Pass(patience > TimeSpan.Zero && patience < pause ? patience : pause, Leaving);
        }
    }
}
