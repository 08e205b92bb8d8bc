using Zarn.Ftue.Tutorials;

namespace Zarn.Ftue;

/// <summary>One of the lessons of the training camp.</summary>
/// <param name="Kind">Its kind, by which the league and analytics know it.</param>
/// <param name="Name">Its name in lists.</param>
/// <param name="Make">Makes a new tutorial for each try.</param>
public sealed record Drill(TutorialType Kind, TextData Name, Func<LessonPlace, TrainingCampTutorial> Make)
{
    /// <summary>All lessons in their order.</summary>
    public static IReadOnlyList<Drill> All { get; } =
    [
        new(TutorialType.LineupBuilder, Texts.Camp_BuildALineUp, static place => new BuildLineupTutorial(place)),
        new(TutorialType.LiveGameplay, Texts.Camp_LivePlay, static place => new LiveGameplayTutorial(place)),
        new(TutorialType.CardCollection, Texts.Camp_CardCollection, static place => new CardCollectionTutorial(place)),
        new(TutorialType.EventRegistration, Texts.Camp_RegisterForAnEvent, static place => new RegisterEventTutorial(place)),
        new(TutorialType.BeatTheTarget, Texts.Camp_BeatTheTarget, static place => new BeatTheTargetTutorial(place)),
    ];
}
