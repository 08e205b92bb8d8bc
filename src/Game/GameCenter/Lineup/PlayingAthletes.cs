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
    private readonly Sideline _sideline;
    private readonly Action<LineupPlayer> _openPoints;
    private readonly bool _hasSeveralGames;
    private readonly Column _rows = new();
    private readonly ScrollView _view;
    private EarnedPoints? _earned;

    public PlayingAthletes(Sideline sideline, Action<LineupPlayer> openPoints)
    {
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
        base.OnDisabled();
    }

    private void Show()
    {
        IReadOnlyList<LineupPlayer> slots = _sideline.Event.GetField();
        _rows.Children.Resize(slots.Count, _ => new AthleteInPlay(_sideline, _hasSeveralGames) { Unfolds = MakeRoom, OpenPoints = _openPoints, IsHeld = IsUnderHand });
        foreach ((AthleteInPlay athlete, LineupPlayer slot) in Athletes.Zip(slots).ToArray())
            athlete.Show(slot);
        if (_sideline.Score is { } score)
            ShowNews(score);
    }

    /// <summary>
    /// Unfolds the plays that have just earned points. Not while the pointer is on the list or something is open, because the rows would
    /// move.
    /// </summary>
    private void ShowNews(DeckScore score)
    {
        if (_earned is null)
        {
            _earned = new EarnedPoints(score);
            return;
        }
        IReadOnlyList<PlayPoints> news = _earned.NewIn(score);
        if (IsUnderHand() || Athletes.Any(static athlete => athlete.IsOpen))
            return;
        foreach (PlayPoints play in news.GroupBy(static play => play.HashCode).Select(static own => own.Last()))
            Athletes.FirstOrDefault(athlete => athlete.Slot.HashCode == play.HashCode)?.ShowPlay(play.PlayId);
    }

    private bool IsUnderHand() => _view.Contains(Stage.Current.Input.Pointer);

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
