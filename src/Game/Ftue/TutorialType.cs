namespace Zarn.Ftue;

/// <summary>The tutorials. The numbers are those of the league.</summary>
public enum TutorialType
{
    WelcomePack = 0,
    TrainingCamp = 1,
    LineupBuilder = 2,
    LiveGameplay = 3,
    CardCollection = 4,
    EventRegistration = 5,
    BeatTheTarget = 6,
    KnowledgeCenter = 7,
    IntroductionOffer = 8,
    LinkAccount = 9,
    FirstLineupRegistered = 10,
    FirstLiveEventCompleted = 11,
}

/// <summary>Finds the rewards of tutorials in the store.</summary>
public static class TutorialTypes
{
    /// <summary>The number of the lesson's reward in the training camp, from 1; 0 for tutorials without one.</summary>
    public static int GetTrainingCampIndex(this TutorialType type) => type switch
    {
        >= TutorialType.LineupBuilder and <= TutorialType.BeatTheTarget => type - TutorialType.TrainingCamp,
        TutorialType.FirstLineupRegistered => 6,
        TutorialType.FirstLiveEventCompleted => 7,
        _ => 0,
    };
}
