using Material.Icons;
using Zarn.UI.Overlays;

namespace Zarn.Results.Levels;

/// <summary>The player's level, and the progress towards the next one.</summary>
public sealed class ManagerRankingDisplay : Column
{
    private const float HelpSize = 40;

    private readonly LocalizedText _level = new(Texts.Level_Level("-"), TextStyle.Head);
    private readonly LocalizedText _experience = new(TextData.Value(0), TextStyle.Head);
    private readonly LocalizedText _needed = new(TextStyle.Body, Palette.TextDiamond3);
    private readonly ProgressBar _bar = new();

    /// <summary>Whether the experience stands alone, without what the next level needs. For a narrow place such as a header.</summary>
    public bool IsShort { init => _needed.Active = !value; }

    public ManagerRankingDisplay(IManagerLevelManager levels)
    {
        Gap = 12;
        PlainButton level = new(new Row { Gap = 20, Children = [_level, new Icon(MaterialIconKind.HelpCircleOutline, Palette.TextDiamond3, HelpSize)] }) { Press = Explain };
        Children = [new Row { Gap = 16, Children = [level, new Element { Grow = 1 }, _experience, _needed] }, _bar];
        Follow(levels.Progression, Show);
    }

    private void Explain() =>
        new GenericModalPopup(Texts.Level_Explained_Title, Texts.Level_Explained_Description).AddConfirmAction(Texts.EventDetail_Understood).Open(this);

    /// <summary>Shows the progress. The bar stands for all levels of the season, like the list below it.</summary>
    private void Show(ManagerProgression? progression)
    {
        if (progression is null)
            return;
        uint next = progression.TotalXPNeededNextLevel;
        _level.TextData = Texts.Level_Level(progression.CurrentLevel);
        _experience.TextData = NumberLocalizationHelper.Format(progression.ScoreTotal, 1, maxFourLength: true);
        _needed.TextData = next == 0 ? Texts.Level_Experience : Texts.Level_OfExperience(NumberLocalizationHelper.Format(next));
        _bar.Fill = next == 0 ? 1 : (float)progression.ScoreTotal / next;
    }
}
