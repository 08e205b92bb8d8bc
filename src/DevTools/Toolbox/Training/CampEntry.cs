using Zarn.Ftue;
using Zarn.Ftue.Camp;
using Zarn.Ftue.Tutorials;
using Zarn.UI.Lessons;

namespace Zarn.DevTools.Toolbox.Training;

/// <summary>The way into a lesson through the training camp panel. It shows all lessons, but only the right one can be pressed.</summary>
public static class CampEntry
{
    /// <summary>Shows the player which lesson to press, and runs it when he has.</summary>
    public static async Task<DrillResult?> DisplayTrainingCampPanelStep(LessonPlace place, IReadOnlyList<Drill> drills, Drill lesson)
    {
        Task<Drill?> chosen = Pages.Open(new TrainingCampPanel(place.Services.GameCenter.Events, drills));
        TextData words = lesson.Kind == TutorialType.LineupBuilder ? Texts.Drill_LineUp_Select : lesson.Name;
        await place.Guide.AskFor(new Saying(words), Piece.Of<FtueEventPanel>(band => Equals(band.Subject, lesson.Kind)), until: () => chosen.IsCompleted);
        return await chosen is null ? null : await lesson.Make(place).StartTutorial();
    }
}
