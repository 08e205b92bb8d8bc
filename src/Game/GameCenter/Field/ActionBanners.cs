using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.GameCenter.Lineup;
using Zarn.Online.Parameters;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Football;
using Zarn.UI.Moments;

namespace Zarn.GameCenter.Field;

/// <summary>The great moments of a watched game, over all else. The player's own cards have the greatest.</summary>
internal sealed class ActionBanners : Element
{
    private const float HalfOfTheLamps = 0.5f;

    private readonly GameplaySchedule _game;
    private readonly WatchedEvent _watched;
    private Element? _lasting;
    private Banner? _passing;
    private CardMoment? _moment;
    private Action? _afterMoment;
    private CardValue[] _cards = [];
    private EventPlayData? _play;

    public ActionBanners(GameplaySchedule game, WatchedEvent watched)
    {
        (_game, _watched) = (game, watched);
        Place = Place.Fill();
        Follow(watched.Score, ShowPoints);
    }

    /// <summary>Raised when the game has ended and the stadium has said so.</summary>
    public event Action? GameOver;

    /// <summary>Shows what a play deserves. One that was missed only says how the game stands now.</summary>
    public void Show(InfosLastPlay last, bool isNew)
    {
        _lasting?.Destroy();
        _passing?.Destroy();
        (_lasting, _passing) = (null, null);
        _cards = isNew ? FindCards(last) : [];
        if (last.IsTvBreak)
            Children.Add(_lasting = SmallBanner.TvBreak(Texts.Game_TvBreak));
        else if (last.BannerInfos is { } banner)
            Show(banner, last.PlayData, isNew);
    }

    /// <summary>How many of the player's cards the last play is celebrated with.</summary>
    public int Cards => _cards.Length;

    /// <summary>Whether the player's cards have the screen to themselves.</summary>
    public bool HasMoment => _moment is { Exists: true };

    /// <summary>Does something at once, or after the player's cards have had their moment.</summary>
    public void Then(Action next)
    {
        if (HasMoment)
            _afterMoment = next;
        else
            next();
    }

    private void Show(PlayBannerInfos banner, EventPlayData play, bool isNew)
    {
        switch (banner.Size)
        {
            case BannerSize.Screen:
                ShowWord(banner, isNew);
                break;
            case BannerSize.Small:
                SmallBanner strip = MakeStrip(banner);
                Children.Add(_lasting = strip);
                if (isNew)
                    strip.Come();
                break;
            case var size when isNew && KitOf(banner.TeamId) is { } side:
                if (_cards.Length > 0)
                    ShowCards(banner, side, play);
                else
                    Pass(size == BannerSize.Team ? new TeamBanner(side, banner.BannerName) : new FieldBanner(side, banner.BannerName));
                break;
        }
    }

    private void ShowWord(PlayBannerInfos banner, bool isNew)
    {
        bool isOver = banner.Type == BannerType.EndOfGame;
        float lit = isOver ? 1 : HalfOfTheLamps;
        BowlWord word = new(banner.BannerName);
        Children.Add(_lasting = word);
        if (!isNew)
            word.Lit = lit;
        if (!isOver)
            word.LightUp(lit);
        else
            word.LightUp(lit).Then(() => Guard.Raise(GameOver));
    }

    private void Pass(Banner banner)
    {
        Children.Add(_passing = banner);
        banner.Pass();
    }

    private void ShowCards(PlayBannerInfos banner, Kit side, EventPlayData play)
    {
        _moment?.Destroy();
        _play = play;
        Children.Add(_moment = new CardMoment(side, banner.BannerName, [.. _cards.Select(card => _watched.Event.GetFace(card))]));
        _moment.Ended += () =>
        {
            Guard.Raise(_afterMoment);
            _afterMoment = null;
        };
        _moment.Play();
        ShowPoints(_watched.Score.Value);
    }

    /// <summary>The points come a moment after their play, while the cards are shown.</summary>
    private void ShowPoints(DeckScore? score)
    {
        if (_moment is not { Exists: true } moment || _play is null)
            return;
        for (int i = 0; i < _cards.Length; i++)
        {
            if (PlayEarnings.Of(_play, _cards[i].ZarnId, _watched.Now.Lineup, score) is { } points)
                moment.ShowPoints(i, points);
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
        ClubLook? club = TeamsDatas.GetTeamDataById(banner.TeamId)?.Look;
        return banner.Type switch
        {
            BannerType.Timeout when club is not null => SmallBanner.TimeOut(club, banner.BannerName),
            BannerType.Penalty => SmallBanner.Penalty(club, banner.BannerName),
            _ => SmallBanner.EndOfQuarter(banner.BannerName),
        };
    }

    private Kit? KitOf(TeamId team) => TeamsDatas.GetTeamDataById(team)?.Look is { } club ? new Kit(club, OnTheRoad: team == _game.AwayTeam) : null;
}
