using Zarn.Ftue.Tutorials;
using Zarn.UI.Lessons;

namespace Zarn.DevTools.Toolbox.Training;

/// <summary>Tells the player at the end of the training camp where all of it can be read again.</summary>
/// <param name="guide">The character who tells it.</param>
public sealed class KnowledgeCenterTutorial(Guide guide) : FtueTutorial<bool>("Knowledge Center Tutorial")
{
    protected override async Task<bool> Run()
    {
        SetStep("Knowledge Center Infos");
        await guide.Explain(new Saying(Texts.Camp_Done_Description) { Title = Texts.Camp_Done_Title });
        SetStep("Finish Tutorial");
        return true;
    }
}
