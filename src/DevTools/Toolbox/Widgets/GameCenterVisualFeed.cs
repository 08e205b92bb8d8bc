using Zarn.Engine.Motion;
using Zarn.GameCenter.Field;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.UI.Football;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>
/// A field with nothing but the line of scrimmage and the line for a first down, and at half-time the sponsor in its place. It can be
/// folded up.
/// </summary>
public sealed class GameCenterVisualFeed : Element
{
    private const float OpenedHeight = 180;

    private static readonly Pace _even = new(0.25f, Eases.Linear);

    private readonly TeamId _home;
    private readonly PlayField _field;
    private readonly AdsTvBreak _halfTime = new() { Place = Place.Top(height: OpenedHeight), Along = Align.Centre };
    private Tween? _folding;

    /// <summary>It is folded up at first.</summary>
    public GameCenterVisualFeed(TeamData road, TeamData home)
    {
        _home = home.TeamId;
        _field = new PlayField(road.Look, home.Look, OpenedHeight);
        Place = Place.Top(height: 0);
        Mask = Mask.Rectangle;
        Active = false;
        Children = [_field, _halfTime];
    }

    /// <summary>Whether it is unfolded, or about to be.</summary>
    public bool IsOpen
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _folding?.Kill();
            Active = true;
            if (ActiveInTree)
                _folding = this.HeightTo(value ? OpenedHeight : 0, _even).Then(Rest);
            else
                Rest();
        }
    }

    /// <summary>Shows where the ball is after a play.</summary>
    public void Show(EventPlayData play)
    {
        InfosLastPlay last = InfosLastPlay.Of(play, _home);
        _field.Show(new FieldSituation { Scrimmage = last.ScrimmageLine, FirstDown = last.FirstDownLine }, isNewPlay: false);
        _field.Active = !play.IsHalfTime();
        _halfTime.ShowSponsoredTvBreak(play.IsHalfTime(), logo: null);
    }

    private void Rest()
    {
        Height = IsOpen ? OpenedHeight : 0;
        Active = IsOpen;
    }
}
