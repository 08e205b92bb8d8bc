using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.SportsData.Live;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The live channel's subjects, and the last message of each.</summary>
internal sealed class ImGuiLiveData : ImGuiBaseDebugWindow
{
    private readonly SortedDictionary<string, (DateTime TimeStamp, string Message)> _lastTopicUpdates = new(StringComparer.Ordinal);

    public override string GetDebugName() => "LiveData";

    protected override void ShowDebugUI()
    {
        LiveDataManager live = World.Sports.Live;
        // Each start of the game has a new manager. A listener that is already there is removed first, so that it isn't added twice.
        live.OnMessageRead -= Note;
        live.OnMessageRead += Note;
        if (Gui.Button("Force Reconnect"))
            live.ForceReconnect();
        IReadOnlyList<string> subjects = live.Subjects;
        Gui.Text($"Subscribed to {subjects.Count} subjects:");
        SubjectNode.TreeOf(subjects).ShowChildren();
        if (Gui.Header("Last Topic Changes"))
            using (Gui.Indent())
                DisplayLastTopicChanges();
    }

    /// <summary>Such as "3m5s ago". Whole hours are left out.</summary>
    internal static string TellAge(TimeSpan age) => $"{(age.Minutes >= 1 ? $"{age.Minutes}m" : "")}{(age.Seconds > 0 ? $"{age.Seconds}s" : "")} ago";

    private void Note(LiveMessage message) => _lastTopicUpdates[message.Subject] = (Time.UtcNow, message.Content);

    private void DisplayLastTopicChanges()
    {
        foreach ((string topic, (DateTime timeStamp, string message)) in _lastTopicUpdates)
        {
            if (!Gui.Header($"{timeStamp.ToLocalTime():HH:mm:ss} - {topic}###{topic}"))
                continue;
            Gui.Text($"Last Update: {TellAge(Time.UtcNow - timeStamp)}");
            Gui.Text(message.Replace(',', '\n'));
        }
    }
}
