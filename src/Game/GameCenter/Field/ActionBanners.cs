using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.GameCenter.Lineup;
using Zarn.Online.Parameters;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Moments;
using Zarn.UI.Overlays;

namespace Zarn.GameCenter.Field;

/// <summary>The great moments of a watched game, over all else. The player's own cards have the greatest.</summary>
internal sealed class ActionBanners : Element
{
    private const float HalfOfTheLamps = 0.5f, StripStays = 2.2f;

    private static readonly TimeSpan _firstLook = TimeSpan.FromSeconds(0.5);

    /// <summary>So long after its end half-time is still worth a word. In a league in a hurry it lasts no longer than a swap.</summary>
    private static readonly TimeSpan _afterHalfTime = TimeSpan.FromSeconds(30);

    private readonly GameplaySchedule _game;
    private readonly WatchedEvent _watched;

    /// <summary>What waits until the player's cards have had their moment.</summary>
    private readonly Queue<Action> _afterMoment = [];

    private Element? _lasting;
    private Routine? _halfTime;
    private Banner? _passing;
    private (CardMoment Screen, EventPlayData Play, IReadOnlyList<CardValue> Cards)? _moment;

    public ActionBanners(GameplaySchedule game, WatchedEvent watched)
    {
        (_game, _watched) = (game, watched);
        Place = Place.Fill();
        Follow(watched.Score, ShowPoints);
    }

    /// <summary>Raised when the stadium has said that the game rests, as soon as the player sees it and has nothing else before him.</summary>
    public event Action? HalfTime;

    /// <summary>Raised when the game has ended and the stadium has said so.</summary>
    public event Action? GameOver;

    /// <summary>Whether the player's cards have the screen to themselves.</summary>
    public bool HasMoment => _moment is { Screen.Exists: true };

    /// <summary>Makes room for a play. One that was missed only says how the game stands now.</summary>
    public void Show(InfosLastPlay last, bool isNew)
    {
        _lasting?.Destroy();
        _lasting = null;
        // The word gives way to a break on television as well. The second half begins with a play.
        if (isNew && _halfTime is { IsRunning: true } waiting)
            After(_afterHalfTime, waiting.Stop);
        if (last.IsTvBreak)
            Children.Add(_lasting = SmallBanner.TvBreak(Texts.Game_TvBreak));
        else if (!isNew && last.BannerInfos is { Type: BannerType.Halftime or BannerType.EndOfGame or BannerType.EndOfQuarter } banner)
            ShowLasting(banner, isNew: false);
    }

    /// <summary>Shows what a play deserves that has just been told.</summary>
    /// <param name="last">The play.</param>
    /// <param name="begun">Told when that begins, with how many of the player's cards it is about.</param>
    public void Celebrate(InfosLastPlay last, Action<int> begun)
    {
        CardValue[] heroes = FindCards(last);
        if (heroes.Length > 0 && last.BannerInfos is { } great && KitOf(great.TeamId) is { } side)
        {
            Then(() =>
            {
                begun(heroes.Length);
                ShowCards(great, side, last.PlayData, heroes);
            });
        }
        else
        {
            begun(0);
            if (last.BannerInfos is { } banner)
                Show(banner);
        }
        GoOn();
    }

    /// <summary>Does something at once, or after the player's cards have had their moment.</summary>
    public void Then(Action next)
    {
        if (HasMoment)
            _afterMoment.Enqueue(next);
        else
            next();
    }

    /// <inheritdoc/>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Not while the page still comes in.
        After(_firstLook, PrepareMoments);
    }

    /// <inheritdoc/>
    protected override void OnDisabled()
    {
        // Whoever looks away has seen enough.
        _afterMoment.Clear();
        base.OnDisabled();
    }

    private void PrepareMoments()
    {
        CardFace[] faces = [.. _watched.Now.Lineup?.ActiveSlots.Select(static slot => slot.CardValue).OfType<CardValue>().Select(_watched.Event.GetFace) ?? []];
        foreach (TeamId team in (TeamId[])[_game.HomeTeam, _game.AwayTeam])
        {
            if (KitOf(team) is { } side)
                CardMoment.Prepare(side, faces, Size);
        }
    }

    private void ShowLasting(PlayBannerInfos banner, bool isNew)
    {
        if (banner.Size == BannerSize.Screen)
        {
            ShowWord(banner, isNew);
            return;
        }
        SmallBanner strip = MakeStrip(banner);
        Children.Add(_lasting = strip);
        if (!isNew)
            return;
        // The game goes on after a foul or a time-out, and a new quarter only with the next play.
        if (banner.Type == BannerType.EndOfQuarter)
            strip.Come();
        else
            strip.Pass(after: StripStays);
    }

    private void ShowWord(PlayBannerInfos banner, bool isNew)
    {
        bool isOver = banner.Type == BannerType.EndOfGame;
        float lit = isOver ? 1 : HalfOfTheLamps;
        BowlWord word = new(banner.BannerName);
        Children.Add(_lasting = word);
        if (!isNew)
            word.Lit = lit;
        word.LightUp(lit).Then(() =>
        {
            if (isOver)
                Guard.Raise(GameOver);
            // Whoever has looked away meanwhile is told when he is back.
            else if (ActiveInTree)
                TellHalfTime();
        });
    }

    /// <summary>Whoever changes athletes isn't disturbed.</summary>
    private void TellHalfTime()
    {
        _halfTime?.Stop();
        _halfTime = Run(OnceSeen());

        IEnumerator<Wait> OnceSeen()
        {
            yield return Wait.Until(static () => !OverlayHost.IsCovering);
            Guard.Raise(HalfTime);
        }
    }

    private void Show(PlayBannerInfos banner)
    {
        if (banner.Size is BannerSize.Small or BannerSize.Screen)
        {
            ShowLasting(banner, isNew: true);
            return;
        }
        if (KitOf(banner.TeamId) is not { } side)
            return;
        _passing?.Destroy();
        Children.Add(_passing = banner.Size == BannerSize.Team ? new TeamBanner(side, banner.BannerName) : new FieldBanner(side, banner.BannerName));
        _passing.Pass();
    }

    private void ShowCards(PlayBannerInfos banner, Kit side, EventPlayData play, IReadOnlyList<CardValue> cards)
    {
        CardMoment moment = new(side, banner.BannerName, [.. cards.Select(_watched.Event.GetFace)]);
        _moment = (moment, play, cards);
        Children.Add(moment);
        moment.Ended += GoOn;
        moment.Play();
        ShowPoints(_watched.Score.Value);
    }

    /// <summary>The next one to be celebrated may be among them.</summary>
    private void GoOn()
    {
        while (!HasMoment && _afterMoment.TryDequeue(out Action? next))
            Guard.Call(next);
    }

    /// <summary>The points come a moment after their play, while the cards are shown.</summary>
    private void ShowPoints(DeckScore? score)
    {
        if (_moment is not { Screen.Exists: true } moment)
            return;
        for (int i = 0; i < moment.Cards.Count; i++)
        {
            if (PlayEarnings.Of(moment.Play, moment.Cards[i].ZarnId, _watched.Now.Lineup, score) is { } points)
                moment.Screen.ShowPoints(i, points);
        }
    }

    /// <summary>The player's cards that made a touchdown or came a long way.</summary>
    private CardValue[] FindCards(InfosLastPlay last)
    {
        if (last.BannerInfos?.Type is not (BannerType.Touchdown or BannerType.BigPlay)
            || last.PlayData.Play.HasLine(StatType.PassingInterception)
            || !_watched.Services.Events.Switches.GetFeatureSwitch(FeatureSwitch.ShowGameCenterBannerScreen))
            return [];
        List<LineupPlayer> slots = _watched.Now.Lineup?.ActiveSlots ?? [];
        return [.. last.Athletes.Select(athlete => slots.Find(slot => slot.CardValue?.ZarnId == athlete.AthleteId)?.CardValue).OfType<CardValue>()];
    }

    private static SmallBanner MakeStrip(PlayBannerInfos banner)
    {
        TeamLook? look = TeamsDatas.GetTeamDataById(banner.TeamId)?.Look;
        return banner.Type switch
        {
            BannerType.Timeout when look is not null => SmallBanner.TimeOut(look, banner.BannerName),
            BannerType.Penalty => SmallBanner.Penalty(look, banner.BannerName),
            _ => SmallBanner.EndOfQuarter(banner.BannerName),
        };
    }

    private Kit? KitOf(TeamId team) => TeamsDatas.GetTeamDataById(team)?.Look is { } look ? new Kit(look, OnTheRoad: team == _game.AwayTeam) : null;
}
