using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.SportsData;
using Zarn.UI.Football;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.Ftue.Welcome;

/// <summary>The choice of the player's team: all teams, and after a press the chosen one with the question whether to take it.</summary>
internal sealed class FtueSelectTeamPanel : Element
{
    private const float TitleAt = 64, TextAt = 146;

    /// <summary>The layout of the teams in a narrow and in a wide window.</summary>
    private static readonly FieldPlan _narrow = new(4, 240, 176, 8, ListRow.SideMargin), _wide = new(8, 232, 356, 16, 160);

    private readonly Func<(TeamData Home, TeamData Road)?> _findNextGame;
    private readonly LocalizedText _title = new(Texts.ChooseTeam_Title, TextStyle.Title), _advice = new(TextStyle.Body, Palette.TextDiamond2);
    private readonly Grid _grid = new();
    private readonly Dictionary<TeamData, TeamField> _fields = [];
    private readonly Element _list;
    private TeamConfirmation? _confirmation;
    private readonly TaskCompletionSource<TeamData> _chosen = new();

    /// <param name="findNextGame">Finds the two teams of the next game; null while no event is open.</param>
    public FtueSelectTeamPanel(Func<(TeamData Home, TeamData Road)?> findNextGame)
    {
        _findNextGame = findNextGame;
        Place = Place.Fill();
        _grid.Children = [.. TeamsDatas.TeamsDatabase.Select(MakeField)];
        _list = new Element
        {
            Place = Place.Fill(),
            Children =
            [
                new Box(Palette.BackGround) { Place = Place.Fill() },
                _title,
                _advice,
                _grid,
                new FootButtons(new Button(Texts.ChooseTeam_PickForMe, ButtonKind.Secondary, ButtonSize.Main, MaterialIconKind.DiceMultiple) { Press = PickOne }),
            ],
        };
        Children = [_list];
        _list.Add(SceneMusic.Tunnel());
        Add(new FitsWindow(columns => Stand(columns.AreTwo ? _wide : _narrow)));
    }

    /// <summary>Comes in from the right, as a page does.</summary>
    public void Come()
    {
        Stage.Current.LayOut();
        this.MoveTo(0, 0, Motions.Screen).From(new(Width, 0));
    }

    /// <summary>Waits until the player has confirmed a team. The panel then shows that it is waiting.</summary>
    public Task<TeamData> Choose() => _chosen.Task.WaitAsync(Gone);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Updated every second, because the next game may begin while the player is choosing.
        Every(TimeSpan.FromSeconds(1), Advise);
    }

    private void Stand(FieldPlan plan)
    {
        _title.Place = Place.Top(TitleAt, margin: plan.Margin);
        _advice.Place = Place.Top(TextAt, margin: plan.Margin);
        _grid.Place = Place.Top(plan.Top, margin: plan.Margin);
        (_grid.Columns, _grid.Cell, _grid.Gap) = (plan.Across, new(0, plan.Height), plan.Gap);
    }

    private void Advise() => _advice.TextData = _findNextGame() is var (home, road)
        ? Texts.ChooseTeam_PlayFirst(TextData.Literal(home.TeamName), TextData.Literal(road.TeamName))
        : Texts.ChooseTeam_Description;

    private TeamField MakeField(TeamData team)
    {
        TeamField field = new(team.Look, team.TeamCity) { Press = () => Show(team) };
        _fields.Add(team, field);
        return field;
    }

    /// <summary>Picks a team at random, if possible one of the next game, so that the first cards can play in it.</summary>
    private void PickOne()
    {
        IReadOnlyList<TeamData> teams = _findNextGame() is var (home, road) ? [home, road] : TeamsDatas.TeamsDatabase;
        Show(teams[Random.Shared.Next(teams.Count)]);
    }

    private void Show(TeamData team)
    {
        if (_confirmation is not null)
            return;
        TeamConfirmation confirmation = new(team, yes: () => Confirm(team), no: ShowList);
        _confirmation = confirmation;
        Children.Add(confirmation);
        confirmation.Come(_fields[team]);
    }

    private void Confirm(TeamData team)
    {
        _confirmation!.Wait();
        _chosen.TrySetResult(team);
    }

    private void ShowList()
    {
        _confirmation?.Go();
        _confirmation = null;
    }

    private sealed record FieldPlan(int Across, float Top, float Height, float Gap, float Margin);
}
