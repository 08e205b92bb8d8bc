using System.Collections.Immutable;
using System.Runtime.CompilerServices;
using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Online;

/// <summary>
/// Runs requests by the player that must neither get lost nor happen twice, such as buying, claiming, saving and joining. An errand
/// goes on until the league has answered, whatever the player does meanwhile. So the player is never told that something has failed
/// although it may have been done.
/// </summary>
/// <example><code>
/// public Task&lt;OnlineAsyncResult&lt;ClanData&gt;&gt; Join(Guid clan) => errands.Run([clan], async errand =>
/// {
///     OnlineAsyncResult&lt;ClanData&gt; joined = await errand.Send&lt;ClanData&gt;(ZarnHttpRequest.Post($"{Url}/{clan}/members"), _join);
///     if (joined.IsSuccess)
///         _mine.Value = joined.Result;
///     return joined;
/// });
/// </code></example>
public sealed class Errands(OnlineSDK online) : IOnlineManager
{
    private readonly CancellationTokenSource _leaving = new();
    private readonly List<Errand> _running = [];
    private readonly Live<IReadOnlySet<Guid>> _onTheirWay = new(ImmutableHashSet<Guid>.Empty);

    /// <summary>
    /// The ids of all errands that the player has stopped waiting for. Buttons that would start one of them again are disabled.
    /// </summary>
    public ILive<IReadOnlySet<Guid>> OnTheirWay => _onTheirWay;

    /// <summary>Whether the result of any such errand is still unknown, so that the player should be warned before leaving.</summary>
    public bool AreOnTheirWay => _running.Exists(static errand => errand.IsOnItsWay);

    /// <summary>Whether the next start of the game goes on with all such errands.</summary>
    public bool OutlastTheGame => _running.TrueForAll(static errand => errand.OutlastsTheGame || !errand.IsOnItsWay);

    /// <summary>Runs an errand. Returns its result or, when the league doesn't answer in time, that it is on its way.</summary>
    /// <param name="about">Ids of what the errand changes, such as a claim. A second call with the same ids, while the first is
    /// running, gets the first one's result. Without ids, every call is an errand of its own.</param>
    /// <param name="work">Sends the request and stores its result, even when nobody is waiting any more. It is cancelled when the
    /// player signs out.</param>
    /// <param name="what">The kind of errand, by default the name of the calling method. It keeps errands with the same ids apart, such
    /// as accepting and declining.</param>
    /// <param name="name">Identifies the errand where ids can't, such as the order of a payment.</param>
    /// <param name="outlastsTheGame">Whether the next start of the game goes on with the errand if the player leaves before its end, and
    /// tells the result.</param>
    public async Task<OnlineAsyncResult<T>> Run<T>(
        IReadOnlyCollection<Guid> about, Func<Errand, Task<OnlineAsyncResult<T>>> work, [CallerMemberName] string what = "", string? name = null,
        bool outlastsTheGame = false) where T : notnull
    {
        Errand errand = _running.Find(other => other.What == what && other.Name == name && (name is not null || (about.Count > 0 && other.About.SetEquals(about))))
            ?? Begin(new Errand(online, what, [.. about], TellWhatIsOnItsWay, _leaving.Token) { Name = name, OutlastsTheGame = outlastsTheGame }, work);
        Task<OnlineAsyncResult<T>> end = (Task<OnlineAsyncResult<T>>)errand.End;
        if (await Task.WhenAny(end, errand.Silence) == end)
            return await end;
        Background.Observe(end);
        return OnlineAsyncResult.OnItsWay(await errand.Silence, end);
    }

    /// <summary>Cancels all errands. The next start of the game shows which of them the league has carried out.</summary>
    public void Shutdown() => _leaving.Cancel();

    private Errand Begin<T>(Errand errand, Func<Errand, Task<OnlineAsyncResult<T>>> work) where T : notnull
    {
        _running.Add(errand);
        errand.End = Finish();
        return errand;

        async Task<OnlineAsyncResult<T>> Finish()
        {
            try
            {
                OnlineAsyncResult<T> result = await work(errand);
                Logger.InfoLocal(LogCategory.Online, "{0}: {1}", errand.What, result.Error?.InFull ?? "done");
                return result;
            }
            finally
            {
                _running.Remove(errand);
                if (errand.IsOnItsWay)
                    TellWhatIsOnItsWay();
            }
        }
    }

    private void TellWhatIsOnItsWay() =>
        _onTheirWay.Value = _running.Where(static errand => errand.IsOnItsWay).SelectMany(static errand => errand.About).ToImmutableHashSet();
}
