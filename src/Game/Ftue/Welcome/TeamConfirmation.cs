using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.SportsData;
using Zarn.UI.Football;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.Ftue.Welcome;

/// <summary>Shows an athlete in the colours of a team, and asks whether to take this team.</summary>
internal sealed class TeamConfirmation : NightLook
{
    private const string Number = "12";
    private const float NameAt = 1272, CityAt = 1418, StadiumAt = 1468, ButtonsAt = 1616, ButtonsWidth = 1000, EmblemSize = 340, LightsOn = 0.3f;

    private readonly Blocker _ground = new(Palette.Ink);
    private readonly Entrance _picture;
    private readonly TeamLook _team;
    private readonly Element _texts;
    private readonly Element _buttons;
    private readonly FocusScope _focus;

    /// <param name="team">The team.</param>
    /// <param name="yes">Called when the player takes it.</param>
    /// <param name="no">Called when he goes back to the list.</param>
    public TeamConfirmation(TeamData team, Action yes, Action no)
    {
        _team = team.Look;
        _picture = new Entrance(_team, Number);
        _buttons = new Column
        {
            Place = Place.TopCentre(ButtonsAt, ButtonsWidth),
            Gap = 16,
            OutOfLayout = true,
            Children =
            [
                new Button(Texts.ChooseTeam_Choose(TextData.Literal(team.TeamName)), ButtonKind.Primary, ButtonSize.Main) { Press = yes },
                new Button(Texts.ChooseTeam_SeeAll) { Press = no },
            ],
        };
        _texts = new SceneTexts(
            (0, new SceneTitle(TextData.Literal(team.TeamName), TextStyle.Hero, TextStyle.Hero with { Size = 224 }) { Place = Place.Top(NameAt, margin: ListRow.SideMargin) }),
            (48, new Label(team.TeamCity, TextStyle.Lead, Palette.Chalk) { Place = Place.Top(CityAt, margin: ListRow.SideMargin) }),
            (24, new Label(team.TeamStadium, TextStyle.Small, Palette.TextDiamond3) { Place = Place.Top(StadiumAt, margin: ListRow.SideMargin) }))
        {
            Children = { _buttons },
        };
        Place = Place.Fill();
        Children = [_ground, _picture, _texts];
        Add(SceneMusic.Team());
        _focus = Add(new FocusScope { Asks = true });
    }

    /// <summary>Shows that the confirmed choice is being sent.</summary>
    public void Wait() => (_picture.IsWaiting, _buttons.Interactable) = (true, false);

    /// <summary>Opens the screen: it gets dark, the emblem flies in from the team that was pressed, and the lights go on.</summary>
    public void Come(Element from)
    {
        Stage.Current.LayOut();
        _ground.FadeTo(1, Motions.Quick).From(0);
        (_picture.Opacity, _picture.Emblem.Opacity) = (0, 0);
        _texts.FadeTo(1, Motions.Panel).From(0).Delay(LightsOn);
        // Blocked until the lights go on: nobody sees the buttons yet, and the player may be pressing another team.
        _texts.BlocksInput = false;
        After(TimeSpan.FromSeconds(LightsOn), () =>
        {
            // The ground too: the picture ends in it, and would otherwise show its edge for a moment.
            _ground.LightUp();
            _picture.LightUp();
            _texts.BlocksInput = true;
        });
        this.PlaySfx(Sfx.TeamChosen);
        Flight.Throw(new Art(new EmblemDrawing(_team.Emblem, _team.HomeText), EmblemSize), from.CanvasArea, _picture.Emblem).Then(() => _picture.Emblem.Opacity = 1);
    }

    /// <summary>Closes the screen, so that the list is visible again.</summary>
    public void Go()
    {
        BlocksInput = false;
        Remove(_focus);
        this.FadeTo(0, Motions.Screen).Then(Destroy);
    }
}
