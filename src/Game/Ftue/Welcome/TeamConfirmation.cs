using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.SportsData;
using Zarn.UI.Football;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.Ftue.Welcome;

/// <summary>The athlete in the colours of the team that the player is about to choose.</summary>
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
    /// <param name="yes">The player takes it.</param>
    /// <param name="no">He would rather see the others again.</param>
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

    /// <summary>What the player has said yes to is on its way.</summary>
    public void Wait() => (_picture.IsWaiting, _buttons.Interactable) = (true, false);

    /// <summary>It gets dark, the emblem comes flying from where the player has pressed, and the lights are on.</summary>
    public void Come(Element from)
    {
        Stage.Current.LayOut();
        _ground.FadeTo(1, Motions.Quick).From(0);
        (_picture.Opacity, _picture.Emblem.Opacity) = (0, 0);
        _texts.FadeTo(1, Motions.Panel).From(0).Delay(LightsOn);
        // Many press twice, and the second press isn't meant for what has come up under the hand.
        _texts.BlocksInput = false;
        After(TimeSpan.FromSeconds(LightsOn), () =>
        {
            _picture.LightUp();
            _texts.BlocksInput = true;
        });
        this.PlaySfx(Sfx.TeamChosen);
        Flight.Throw(new Art(new EmblemDrawing(_team.Emblem, _team.HomeText), EmblemSize), from.CanvasArea, _picture.Emblem).Then(() => _picture.Emblem.Opacity = 1);
    }

    /// <summary>The list is there again.</summary>
    public void Go()
    {
        BlocksInput = false;
        Remove(_focus);
        this.FadeTo(0, Motions.Screen).Then(Destroy);
    }
}
