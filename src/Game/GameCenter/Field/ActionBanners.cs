using Zarn.Engine.Motion;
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
using Zarn.UI.Stadium;

namespace Zarn.GameCenter.Field;

/// <summary>Shows the great moments of a watched game over the page. The largest are for the player's own cards.</summary>
internal sealed class ActionBanners : Element
{
    private const float HalfOfTheLamps = 0.5f, StripStays = 2.2f;

    private static readonly TimeSpan _firstLook = TimeSpan.FromSeconds(0.5);

    /// <summary>
    /// How long after the end of half-time its announcement may still come, if the player was busy until then. In a fast league half-time is
    /// shorter than a swap takes.
    /// </summary>
    private static readonly TimeSpan _afterHalfTime = TimeSpan.FromSeconds(30);

    private readonly GameplaySchedule _game;
    private readonly WatchedEvent _watched;

    /// <summary>Actions that wait until the moment of the player's cards is over.</summary>
    private readonly Queue<Action> _afterMoment = [];

    private CoveredGame? _covered;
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

    /// <summary>Raised at half-time after its banner, once nothing covers the game any more.</summary>
    public event Action? HalfTime;

    /// <summary>Raised at the end of the game, after its banner.</summary>
    public event Action? GameOver;

    /// <summary>Whether a moment of the player's cards fills the screen.</summary>
    public bool HasMoment => _moment is { Screen.Exists: true };

    /// <summary>Clears the banner of the play before. For a play that is not new it only shows the state of the game, such as half-time.</summary>
    public void Show(InfosLastPlay last, bool isNew)
    {
        _lasting?.Destroy();
        _lasting = null;
        // The announcement of half-time is dropped a while after the next play has begun. A television break counts as one too.
        if (isNew && _halfTime is { IsRunning: true } waiting)
            After(_afterHalfTime, waiting.Stop);
        if (last.IsTvBreak)
            Children.Add(_lasting = SmallBanner.TvBreak(Texts.Game_TvBreak));
        else if (!isNew && last.BannerInfos is { Type: BannerType.Halftime or BannerType.EndOfGame or BannerType.EndOfQuarter } banner)
            ShowLasting(banner, isNew: false);
    }

    /// <summary>Shows the banner of a play whose end is known now.</summary>
    /// <param name="last">The play.</param>
    /// <param name="begun">Called when the banner begins, with the number of the player's cards in it.</param>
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

    /// <summary>Runs an action at once, or after the present moment of the player's cards.</summary>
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
        Uncover();
        // Waits until the page's opening animation is over, because drawing the cards takes time.
        After(_firstLook, PrepareMoments);
    }

    /// <inheritdoc/>
    protected override void OnDisabled()
    {
        // Celebrations that still wait are dropped when the page is hidden.
        _afterMoment.Clear();
        // Later, because the page may be closing.
        MainThread.Post(Cover);
        base.OnDisabled();
    }

    /// <inheritdoc/>
    protected override void OnDestroyed()
    {
        Uncover();
        base.OnDestroyed();
    }

    private void Cover()
    {
        if (Exists && !ActiveInTree && _covered is null && Stage.Current.IsWide)
            _covered = HomeStadium.Instance?.Add(new CoveredGame(_watched.Event.Id, _game, _watched.Services.Plays, play => FindCards(play).Length > 0));
    }

    private void Uncover()
    {
        if (_covered is not null)
            HomeStadium.Instance?.Remove(_covered);
        _covered = null;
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
        // A foul or a time-out is over soon, so its strip leaves by itself. That of a quarter's end stays until the next play.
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
        Tween lighting = word.LightUp(lit);
        if (isOver)
            lighting.Then(() => Guard.Raise(GameOver));
        // If the page is hidden now, the announcement follows when the player comes back.
        else if (ActiveInTree)
            TellHalfTime(lighting);
    }

    /// <summary>
    /// Raises <see cref="HalfTime"/> after its word has lit up, or the next play has taken that away, and as soon as nothing covers the game, so
    /// that it doesn't disturb a player who is swapping athletes.
    /// </summary>
    private void TellHalfTime(Tween lighting)
    {
        _halfTime?.Stop();
        _halfTime = Run(OnceSeen());

        IEnumerator<Wait> OnceSeen()
        {
            yield return Wait.Until(() => lighting.End.IsCompleted && !OverlayHost.IsCovering);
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

    /// <summary>Runs the waiting actions. One of them may begin the next moment; the others then go on waiting.</summary>
    private void GoOn()
    {
        while (!HasMoment && _afterMoment.TryDequeue(out Action? next))
            Guard.Call(next);
    }

    /// <summary>Adds the points to the cards on the screen, because the score arrives a moment after the play.</summary>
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

    /// <summary>The player's cards that took part in a touchdown or a long play.</summary>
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
