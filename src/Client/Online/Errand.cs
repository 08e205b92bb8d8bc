using System.Collections.Immutable;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Online;

/// <summary>One errand under way, see <see cref="Errands"/>: what it sends is asked again under its key until somebody answers.</summary>
public sealed class Errand
{
    /// <summary>Asked again under its key, the league says best what has come of it. Only what lasts longer is worth a look at how things stand.</summary>
    private const int ShortSilences = 3;

    /// <summary>So long the player waits for somebody who doesn't answer.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);

    private static readonly TimeoutPolicy _attempt = new() { Timeout = (int)_patience.TotalMilliseconds };
    private static readonly GrowingPause _pauses = new(TimeSpan.FromMilliseconds(100), TimeSpan.FromSeconds(10));

    private readonly OnlineSDK _online;
    private readonly Action _wentSilent;
    private readonly TaskCompletionSource<Code> _silence = new(TaskCreationOptions.RunContinuationsAsynchronously);

    internal Errand(OnlineSDK online, string what, ImmutableHashSet<Guid> about, Action wentSilent, CancellationToken leaving) =>
        (_online, What, About, _wentSilent, Leaving) = (online, what, about, wentSilent, leaving);

    /// <summary>Whether the player has waited long enough for an answer and goes on without one.</summary>
    public bool IsOnItsWay => _silence.Task.IsCompleted;

    internal string What { get; }

    internal string? Name { get; init; }

    internal ImmutableHashSet<Guid> About { get; }

    /// <summary>Ends everything once the player signs out.</summary>
    internal CancellationToken Leaving { get; }

    /// <summary>Ends as soon as it is on its way.</summary>
    internal Task<Code> Silence => _silence.Task;

    /// <summary>How it ends, an <see cref="OnlineAsyncResult{T}"/>.</summary>
    internal Task End { get; set; } = Task.CompletedTask;

    /// <summary>Has the league do something. A failure is the league's own no, and final.</summary>
    /// <param name="request">What to do. It is the same change each time, and the league makes it once.</param>
    /// <param name="call">What kind of call it is.</param>
    /// <param name="ask">
    /// Finds out after a silence how things stand: what has come of it when it was done, or nothing as long as that isn't to be seen.
    /// </param>
    public Task<OnlineAsyncResult<T>> Send<T>(ZarnHttpRequest request, OnlineCall call, Func<Task<T?>>? ask = null) where T : class =>
        Insist(() => _online.Send<T>(request with { ReportsSilence = true }, call with { Timeout = _attempt }), ask);

    /// <inheritdoc cref="Send{T}(ZarnHttpRequest, OnlineCall, Func{Task{T}})"/>
    public Task<OnlineAsyncResult<T>> Send<T>(ServicesRequest<T> request, OnlineCall call, Func<Task<T?>>? ask = null) where T : class =>
        Insist(() => _online.Send(request with { ReportsSilence = true }, call with { Timeout = _attempt }), ask);

    /// <summary>Lets the player go on without it, because of something that isn't up to the league's answer alone.</summary>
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
        // Without a network nothing goes out, and that is known at once.
        bool isSent = _online.Connection.HasInternetConnection;
        TimeSpan begin = Time.Real;
        for (int silences = 0; ; silences++)
        {
            OnlineAsyncResult<T> answer = await send();
            // Nobody is there any more whom it would concern, or somebody else is.
            Leaving.ThrowIfCancellationRequested();
            bool isSilent = answer.Error is { IsSilence: true };
            if (answer.IsSuccess || !isSent || (!isSilent && silences == 0))
                return answer;
            // A no after a silence may come of an earlier yes that nobody has heard.
            bool isWorthALook = !isSilent || silences >= ShortSilences || Time.Real - begin >= _patience;
            if (isWorthALook && ask is not null && await ask() is { } done)
                return done;
            if (!isSilent)
                return answer;
            TimeSpan pause = _pauses.After(silences + 1), patience = begin + _patience - Time.Real;
            if (patience <= TimeSpan.Zero)
                TakeLonger(answer.Error!);
            // A pause keeps nobody waiting who would have gone on by then.
            await Time.Pass(patience > TimeSpan.Zero && patience < pause ? patience : pause, Leaving);
        }
    }
}
