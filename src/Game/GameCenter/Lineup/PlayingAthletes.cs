using System.Numerics;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter.Lineup;

/// <summary>The rows of the athletes on the field. Only one at a time is unfolded.</summary>
internal sealed class PlayingAthletes : Element, IOneStop
{
    /// <summary>
    /// How long the rows stay where they are after the pointer's last movement on them. One that was left lying there must not stop them.
    /// </summary>
    private static readonly TimeSpan _held = TimeSpan.FromSeconds(3);

    private readonly Sideline _sideline;
    private readonly Action<LineupPlayer> _openPoints;
    private readonly bool _hasSeveralGames;
    private readonly CoachLight _light;
    private readonly Column _rows = new();
    private readonly ScrollView _view;
    private EarnedPoints? _earned;
    private Routine? _untilFree;
    private bool? _hasCoach;

    /// <param name="sideline">The state of the line-up.</param>
    /// <param name="openPoints">Opens an athlete's points, play by play.</param>
    /// <param name="light">Runs over the rows when the coach comes.</param>
    public PlayingAthletes(Sideline sideline, Action<LineupPlayer> openPoints, CoachLight light)
    {
        _light = light;
        light.Moved += () =>
        {
            foreach (AthleteInPlay athlete in Athletes)
                athlete.MeetLight();
        };
        (_sideline, _openPoints, _hasSeveralGames) = (sideline, openPoints, sideline.Event.IsMultiGameEvent());
        _view = new ScrollView { Place = Place.Fill(), Content = _rows };
        Children = [_view, new CutRows(_view)];
        Follow(sideline, _ => Show());
    }

    private IEnumerable<AthleteInPlay> Athletes => _rows.Children.Cast<AthleteInPlay>();

    protected override void OnDisabled()
    {
        // Points that arrive while this is hidden aren't announced later.
        _earned = null;
        _hasCoach = null;
        _light.Stop();
        base.OnDisabled();
    }

    private void Show()
    {
        bool hadNoCoach = _hasCoach == false;
        _hasCoach = !_sideline.Coach.Bonus.IsNullOrEmpty;
        if (hadNoCoach && _hasCoach == true)
            _light.Pass();
        IReadOnlyList<LineupPlayer> slots = _sideline.Event.GetField();
        _rows.Children.Resize(slots.Count, _ => new AthleteInPlay(_sideline, _hasSeveralGames) { Unfolds = MakeRoom, OpenPoints = _openPoints, MustStay = MustRowsStay, Light = _light });
        foreach ((AthleteInPlay athlete, LineupPlayer slot) in Athletes.Zip(slots).ToArray())
            athlete.Show(slot);
        if (_sideline.Score is { } score)
            ShowNews(score);
    }

    /// <summary>
    /// Unfolds the plays that have just earned points. While the rows have to stay where they are, the plays wait, and stay new.
    /// </summary>
    private void ShowNews(DeckScore score)
    {
        if (_earned is null)
        {
            _earned = new EarnedPoints(score);
            return;
        }
        if (MustRowsStay())
        {
            if (_untilFree is not { IsRunning: true })
                _untilFree = Run(ShowOnceFree());
            return;
        }
        foreach (PlayPoints play in _earned.NewIn(score).GroupBy(static play => play.HashCode).Select(static own => own.Last()))
            Athletes.FirstOrDefault(athlete => athlete.Slot.HashCode == play.HashCode)?.ShowPlay(play.PlayId);
    }

    private IEnumerator<Wait> ShowOnceFree()
    {
        yield return Wait.Until(() => !MustRowsStay());
        Show();
    }

    /// <summary>
    /// Whether a row that moves could make the player press the wrong one: the pointer is on the rows, or modifiers are unfolded, where a press buys one.
    /// </summary>
    private bool MustRowsStay()
    {
        InputState input = Stage.Current.Input;
        return Athletes.Any(static athlete => athlete.OffersModifiers) || _view.Contains(input.Pointer) && Time.Real - (input.LastMove > input.LastActivity ? input.LastMove : input.LastActivity) < _held;
    }

    private void MakeRoom(AthleteInPlay opened)
    {
        foreach (AthleteInPlay other in Athletes.Where(other => other != opened && other.IsOpen).ToArray())
            other.Fold();
        // When it has unfolded, the list scrolls so that its end is visible, or as much of it as fits.
        After(TimeSpan.FromSeconds(Motions.Panel.Seconds), () =>
        {
            Area area = opened.AreaIn(_view);
            float hidden = Math.Min(area.Bottom - _view.Height, area.Top);
            if (hidden > 0)
                _view.ScrollTo(_view.Offset + new Vector2(0, hidden), Motions.Panel);
        });
    }
}
