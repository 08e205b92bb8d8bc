/*
 * Pictures the mock result screen. The picture starts as an empty element; the step after it opens
 * an example game centre, then the result page over it, and lets time pass after each.
 */
using Zarn.Gallery;
using Zarn.GameCenter;
using Zarn.SportsData.Scores;

namespace Zarn.DevTools.Toolbox.Mocks;

internal sealed class MockPictures : IPictures
{
    public IEnumerable<Picture> All => [new("toolbox-mock-result", static () => new Element { Place = Place.Fill() }) { Then = static (stage, _) => ShowResult(stage) }];

    private static void ShowResult(Stage stage)
    {
        GameExample example = GameExample.SecondQuarter();
        GameCenterPage game = new(example.Event, example.Services);
        Background.Observe(Pages.Open(game));
        Pass(stage);
        // The total matches its parts: 60 + 15 - 5 = 70.
        MockResultScreen.SetMockResultScreenInfos(game, new DeckScoreHistory { FantasyPoints = 60, PlayerAbilityPoints = 15, ModifierPoints = -5, TotalScore = 70 });
        Pass(stage);
    }

    private static void Pass(Stage stage)
    {
        // 400 steps of 20 ms are 8 seconds of stage time.
        for (int i = 0; i < 400; i++)
            stage.Step(TimeSpan.FromMilliseconds(20));
    }
}
