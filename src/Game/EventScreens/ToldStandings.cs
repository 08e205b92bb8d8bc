using Zarn.Events;
using Zarn.Online;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;

namespace Zarn.EventScreens;

/// <summary>
/// Scores and places that stay as they are while a field draws a play of their event, so that they don't reveal its end. All screens share them:
/// one that opens meanwhile shows no more than the others.
/// </summary>
/// <param name="standings">The present ones.</param>
/// <param name="inTheAir">The plays that are being drawn.</param>
internal sealed class ToldStandings(IEventStandings standings, PlaysInTheAir inTheAir) : IEventStandings
{
    private readonly Dictionary<Guid, ILive<DeckScore?>> _scores = [];
    private readonly Dictionary<Guid, ILive<ProfileLeaderBoardScore?>> _places = [];

    public ILive<DeckScore?> GetDeckScore(ZarnEvent zarnEvent) => Find(_scores, zarnEvent, standings.GetDeckScore);

    public ILive<ProfileLeaderBoardScore?> FollowPosition(ZarnEvent zarnEvent) => Find(_places, zarnEvent, standings.FollowPosition);

    public Task<OnlineAsyncResult<DeckScoreHistory>> FetchDeckScore(ZarnEvent zarnEvent, CancellationToken cancellationToken) => standings.FetchDeckScore(zarnEvent, cancellationToken);

    public Task<(int Home, int Away)?> GetFinalScore(GameplaySchedule game, CancellationToken cancellationToken) => standings.GetFinalScore(game, cancellationToken);

    private ILive<T> Find<T>(Dictionary<Guid, ILive<T>> known, ZarnEvent zarnEvent, Func<ZarnEvent, ILive<T>> follow)
    {
        if (!known.TryGetValue(zarnEvent.Id, out ILive<T>? told))
            known.Add(zarnEvent.Id, told = new Told<T>(follow(zarnEvent), zarnEvent, inTheAir));
        return told;
    }

    private sealed class Told<T>(ILive<T> present, ZarnEvent zarnEvent, PlaysInTheAir inTheAir) : LiveView<T>
    {
        private bool _isFollowed;
        private T? _told;

        public override T Value => _isFollowed ? _told! : present.Value;

        protected override void Begin()
        {
            present.Changed += Refresh;
            inTheAir.Changed += OnPlay;
            (_isFollowed, _told) = (true, present.Value);
        }

        protected override void End()
        {
            present.Changed -= Refresh;
            inTheAir.Changed -= OnPlay;
            _isFollowed = false;
        }

        private void OnPlay(EventPlayData play)
        {
            if (zarnEvent.HasGame(play.GameId))
                Refresh();
        }

        private void Refresh()
        {
            if (inTheAir.AreIn(zarnEvent))
                return;
            _told = present.Value;
            Tell();
        }
    }
}
