/*
 * Supplies gallery pictures that open a menu and then start a step of the training camp over it.
 * The offer's task ends only with the player's answer, so the tasks go to Background.Observe and
 * the callbacks return at once.
 */
using Zarn.Ftue;
using Zarn.Ftue.Tutorials;
using Zarn.Gallery;
using Zarn.UI.Lessons;
using Zarn.UI.Overlays;

namespace Zarn.DevTools.Toolbox.Training;

/// <summary>Pictures of the screens before and after the training camp.</summary>
internal sealed class TrainingPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("toolbox-camp-offer", OverlayPictures.Menu) { Then = static (_, menu) => Background.Observe(new StartTrainingCampTutorial(menu).StartTutorial()) },
        new("toolbox-camp-end", OverlayPictures.Menu) { Then = static (_, _) => Background.Observe(new KnowledgeCenterTutorial(Open()).StartTutorial()) },
        new("toolbox-camp-entry", OverlayPictures.Menu)
        {
            Then = static (_, _) => Background.Observe(CampEntry.DisplayTrainingCampPanelStep(
                new LessonPlace(TutorialPictures.Services, Open(), Texts.Camp_Quit, static _ => { }), Drill.All, Drill.All[0])),
        },
    ];

    /// <summary>
    /// Makes a new guide for each call, so no picture draws on another's.
    /// </summary>
    private static Guide Open()
    {
        Guide guide = new(leave: null);
        guide.Open();
        return guide;
    }
}
