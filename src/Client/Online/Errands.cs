using System.Collections.Immutable;
using System.Runtime.CompilerServices;
using Zarn.Engine;

namespace Zarn.Online;

/// <summary>
/// What the player has the league do and what must neither get lost nor happen twice: to buy, to claim, to save, to join. An errand runs to
/// its end, however long nobody answers and wherever the player is by then, and nobody is told that it failed while it may have been done.
/// </summary>
/// <example><code>
/// public Task&lt;OnlineAsyncResult&lt;Clan&gt;&gt; Join(Guid clan) => errands.Run([clan], async errand =>
/// {
///     OnlineAsyncResult&lt;Clan&gt; joined = await errand.Send&lt;Clan&gt;(ZarnHttpRequest.Post($"{Url}/{clan}/members"), _join);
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

    /// <summary>What the errands are about of which nobody knows how they end. Buttons say so that would begin the same once more.</summary>
    public ILive<IReadOnlySet<Guid>> OnTheirWay => _onTheirWay;

    /// <summary>Whether somebody who leaves now doesn't know yet how something ends.</summary>
    public bool AreOnTheirWay => _running.Exists(static errand => errand.IsOnItsWay);

    /// <summary>Runs an errand, and says how it ended or, when nobody answers for long, that it is on its way.</summary>
    /// <param name="about">
    /// Ids of what it is about, such as a claim's. Whoever asks for the very same meanwhile hears how this one ends; without any, each is an
    /// errand of its own.
    /// </param>
    /// <param name="work">
    /// Does it and takes over what has come of it, also when nobody waits any more. When the player signs out it ends without a word.
    /// </param>
    /// <param name="what">What is done; by itself the name of the method that has it done. Accepting something is another errand than declining it.</param>
    /// <param name="name">What alone makes it the very same where ids don't, such as a payment's order.</param>
    public async Task<OnlineAsyncResult<T>> Run<T>(
        IReadOnlyCollection<Guid> about, Func<Errand, Task<OnlineAsyncResult<T>>> work, [CallerMemberName] string what = "", string? name = null) where T : notnull
    {
        Errand errand = _running.Find(other => other.What == what && other.Name == name && (name is not null || (about.Count > 0 && other.About.SetEquals(about))))
            ?? Begin(what, name, about, work);
        Task<OnlineAsyncResult<T>> end = (Task<OnlineAsyncResult<T>>)errand.End;
        if (await Task.WhenAny(end, errand.Silence) == end)
            return await end;
        Background.Observe(end);
        return OnlineAsyncResult.OnItsWay(await errand.Silence, end);
    }

    /// <summary>What the league has done of them by then shows at the next start.</summary>
    public void Shutdown() => _leaving.Cancel();

    private Errand Begin<T>(string what, string? name, IReadOnlyCollection<Guid> about, Func<Errand, Task<OnlineAsyncResult<T>>> work) where T : notnull
    {
        Errand errand = new(online, what, [.. about], TellWhatIsOnItsWay, _leaving.Token) { Name = name };
        _running.Add(errand);
        errand.End = Finish();
        return errand;

        async Task<OnlineAsyncResult<T>> Finish()
        {
            try
            {
                return await work(errand);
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
