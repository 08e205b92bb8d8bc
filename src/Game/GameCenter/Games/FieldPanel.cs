using Zarn.Events;
using Zarn.GameCenter.Field;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter.Games;

/// <summary>A game that fills the page: a close view of its field, and the last play in large letters.</summary>
internal sealed class FieldPanel : Column
{
    private const float FieldHeight = 560, Gaps = 24;

    private readonly LocalizedText _report = new(TextStyle.Body, Palette.TextDiamond2) { MaxLines = 6 };
    private readonly LocalizedText _time = new(TextStyle.Small, Palette.TextDiamond3);
    private readonly Column _words;

    public FieldPanel(GameplaySchedule game, GameCenterServices services, LiveMusic music)
    {
        WatchedEvent watched = new(FindEvent(game, services), services);
        GameView view = new(game, watched, FieldHeight);
        PlaySounds sounds = new(this, watched, music);
        _words = new Column
        {
            Width = Stage.UsualCanvas.X,
            Padding = new Insets(ListRow.SideMargin, 0),
            Gap = Gaps,
            Children = [new Row { Gap = 16, Children = [new LocalizedText(Texts.Game_LastPlay, TextStyle.Lead) { Grow = 1 }, _time] }, _report],
        };
        Gap = Gaps;
        Children = [view, new Row { Along = Align.Centre, Children = [_words] }];
        view.Told += (last, isNew) =>
        {
            Show(last.PlayData.Play);
            sounds.Follow(game, last);
            if (isNew && !view.IsBesideBanners)
                sounds.Hear(last);
        };
    }

    /// <summary>
    /// Finds an event to subscribe to, because the league sends plays by event. One with a line-up of the player comes first, because it also
    /// has his points.
    /// </summary>
    private static ZarnEvent FindEvent(GameplaySchedule game, GameCenterServices services) =>
        services.Events.Events.AvailableEvents.Value.Where(one => one.HasGame(game.GameKey)).MaxBy(static one => one.Lineup is not null)
        ?? new ZarnEvent { Games = [new ZarnGame(game.GameKey)], SeasonGames = services.Games };

    private void Show(PlayData play)
    {
        _words.Active = play.PlayTime > 0 && !string.IsNullOrEmpty(play.Description);
        _report.TextData = TextData.Literal(play.Description);
        _time.TextData = DateLocalizationHelper.FormatTime(Core.TimeUtils.ToLocalTime(DateTime.UnixEpoch + TimeSpan.FromSeconds(play.PlayTime)));
    }
}
