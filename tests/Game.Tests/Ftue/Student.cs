using Zarn.Engine.Input;
using Zarn.Ftue;
using Zarn.Ftue.Claims;
using Zarn.Game.Tests.Playthroughs;
using Zarn.UI.Lessons;
using Zarn.UI.Moments;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.Ftue;

/// <summary>A player who does the lessons: reads each text, presses the marked element, confirms every question, and takes the reward.</summary>
internal sealed class Student(Playthrough play)
{
    private const int MostSteps = 500;

    private static readonly TimeSpan _reads = TimeSpan.FromSeconds(0.6), _longestLesson = TimeSpan.FromMinutes(4);

    /// <summary>The texts of the lesson so far.</summary>
    public List<string> Told { get; } = [];

    /// <summary>Starts a lesson from the menu.</summary>
    public void Begin(TutorialType lesson)
    {
        Told.Clear();
        FtueManager.StartSpecificTrainingCampEvent(lesson);
        play.Until(static () => FtueManager.Instance is not null, "the lesson doesn’t begin");
    }

    /// <summary>Goes on until this number of texts was read.</summary>
    public void GoOn(int until) => GoOn(() => Told.Count >= until);

    /// <summary>Goes on until a condition is met, or the lesson is over.</summary>
    public void GoOn(Func<bool> until)
    {
        int steps = 0;
        for (; steps < MostSteps && FtueManager.Instance is not null && !until(); steps++)
        {
            Act();
            play.Run(_reads);
            Listen();
        }
        Assert.True(steps < MostSteps, $"He is stuck after “{Told.LastOrDefault()}”. {play.Describe()}");
    }

    /// <summary>Presses only Enter, without reading, until a condition is met or the lesson is over.</summary>
    public void PressEnter(TimeSpan every, Func<bool> until)
    {
        for (TimeSpan end = Time.Real + _longestLesson; FtueManager.Instance is not null && !until();)
        {
            play.Stage.Input.KeyDown(Key.Enter, KeyModifiers.None);
            play.Run(every);
            Listen();
            Assert.True(Time.Real < end, $"He is stuck after “{Told.LastOrDefault()}”. {play.Describe()}");
        }
    }

    private string Listen()
    {
        string told = string.Join(' ', play.Stage.Root.FindAll<Guide>().SelectMany(static guide => guide.FindAll<Label>()).Select(static label => label.Text));
        if (told.Length > 0 && Told.LastOrDefault() != told)
        {
            Told.Add(told);
            Assert.False(play.Stage.Root.Find<MedalBanner>() is not null || play.Stage.Root.Find<Banner>() is not null, $"He is told “{told}” while he looks at a banner.");
        }
        return told;
    }

    private void Act()
    {
        if (play.Stage.Root.Find<GenericModalPopup>() is { } question)
            play.Press(question.FindAll<Button>().Last());
        else if (Listen().Length > 0)
            play.Press(Key.Enter);
        else if (play.Stage.Root.Find<FtueClaimNotification>()?.FindAll<Button>().FirstOrDefault(play.Stage.Input.Reaches) is { } claim)
            play.Press(claim);
    }
}
