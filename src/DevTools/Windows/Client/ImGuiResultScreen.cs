/*
 * Lets a tester enter four kinds of points and sends them to the result screen of the open game
 * center page. The fields edit the members directly, so the entries last from frame to frame. The
 * button builds a DeckScoreHistory from them and hands it to MockResultScreen. Without a page,
 * just a hint is drawn.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.DevTools.Toolbox.Mocks;
using Zarn.SportsData.Scores;

namespace Zarn.DevTools.Windows.Client;

/// <summary>Shows the result screen during a game, with made-up points.</summary>
internal sealed class ImGuiResultScreen : ImGuiBaseDebugWindow
{
    private const int Step = 5;

    /// <summary>
    /// The field for player booster points fills PlayerAbilityPoints, and the one for coach booster
    /// points fills BoosterPoints.
    /// </summary>
    private int _basicScore, _boosterScore, _managerScore, _modiferScore;

    public override string GetDebugName() => "Result screen";

    protected override void ShowDebugUI()
    {
        if (LiveGame.Page is not { } page)
        {
            Gui.Text("You NEED to be in the game center to us this");
            return;
        }
        Gui.Text("Result screen data");
        Gui.Text("Fantasy points");
        Gui.Field("A", ref _basicScore, Step);
        Gui.Text("Player booster points");
        Gui.Field("B", ref _boosterScore, Step);
        Gui.Text("Coach booster points");
        Gui.Field("C", ref _managerScore, Step);
        Gui.Text("Modifier points");
        Gui.Field("D", ref _modiferScore, Step);
        Gui.Separator();
        using Scope indent = Gui.Indent();
        // The total is added up here and can't be entered: 10, 5, 5 and 0 give 20.
        if (Gui.Button("Generate Fake Score"))
            MockResultScreen.SetMockResultScreenInfos(page, new DeckScoreHistory
            {
                FantasyPoints = _basicScore,
                PlayerAbilityPoints = _boosterScore,
                BoosterPoints = _managerScore,
                ModifierPoints = _modiferScore,
                TotalScore = _basicScore + _boosterScore + _managerScore + _modiferScore,
            });
    }
}
