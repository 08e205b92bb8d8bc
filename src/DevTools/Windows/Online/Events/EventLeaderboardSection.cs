/*
 * Requests pages of an event's leaderboard and shows or copies the rows that the rankings hold. A
 * button sends the page number from the field, and _page shows how that request went. The rows are
 * not taken from that answer but read again from world.Events.Rankings at each draw. Describe
 * gives the lines of a row both to the window and to Write, so the copied text and the window
 * agree.
 */
using System.Text;
using Zarn.App;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Events;
using Zarn.SportsData.Leaderboards;

namespace Zarn.DevTools.Windows.Online.Events;

/// <summary>The parts of an event's ranking that have been fetched.</summary>
internal sealed class EventLeaderboardSection
{
    private const string LineEnd = "\r\n";
    private const int RuleWidth = 31;

    private readonly Answer<EventLeaderboardData> _page = new();
    private int _requestLeaderboardPage;

    public void Show(GameplayUniverse world, ZarnEvent zarnEvent)
    {
        using Scope id = Gui.Id("leaderboard");
        // Raises an edited page to at least 0, so typing -3 leaves 0 in the field.
        if (Gui.Field("Page : ", ref _requestLeaderboardPage))
            _requestLeaderboardPage = Math.Max(0, _requestLeaderboardPage);
        if (Gui.Button("Get Leaderboard Page"))
            _page.Take(world.Events.Rankings.GetLeaderboardPage(zarnEvent.Id, _requestLeaderboardPage, CancellationToken.None));
        _page.Show();
        // Null when there is no leaderboard for this event. The copy buttons still work then: the
        // first gives a text with "No Data", the second an empty string.
        IEnumerable<LeaderBoardScore>? rows = world.Events.Rankings.GetLeaderboard(zarnEvent.Id)?.Leaderboard.Values;
        if (Gui.Button("Copy leaderboard To Clipboard"))
            Gui.Copy(Write(zarnEvent, rows));
        if (Gui.Button("Copy leaderboard profile ids to clipboard"))
            Gui.Copy(string.Concat((rows ?? []).Select(static row => $"\t\t\"{row.PlayerId}\",{LineEnd}")));
        if (!Gui.Header("Positions"))
            return;
        if (rows is null)
            Gui.Text("No leaderboard data");
        using Scope indent = Gui.Indent();
        // ImGui takes the text after ### as the header's id, so an open row stays open when its
        // position changes.
        foreach (LeaderBoardScore row in rows ?? [])
            if (Gui.Header($"{row.Index} - {row.Position} : {row.PlayerName}###{row.DeckId}"))
                foreach (string line in Describe(row))
                    Gui.Text(line);
    }

    /// <summary>The ranking as a text that can be copied.</summary>
    internal static string Write(ZarnEvent zarnEvent, IEnumerable<LeaderBoardScore>? rows)
    {
        string rule = new('-', RuleWidth);
        StringBuilder text = new();
        Add($"Event Id: {zarnEvent.Id}", $"Event Name: {zarnEvent.GetEventName()}", rule);
        if (rows is null)
            Add("No Data");
        foreach (LeaderBoardScore row in rows ?? [])
            Add([.. Describe(row), rule]);
        // Closes the text with 62 slashes, twice the 31 dashes used between rows.
        Add(new string('/', 2 * RuleWidth));
        return text.ToString();

        void Add(params ReadOnlySpan<string> lines)
        {
            foreach (string line in lines)
                text.Append(line).Append(LineEnd);
        }
    }

    private static string[] Describe(LeaderBoardScore row) =>
    [
        $"Index: {row.Index}", $"Position: {row.Position}", $"Score: {row.Score}", $"Name: {row.PlayerName}", $"ProfileId: {row.PlayerId}", $"DeckId: {row.DeckId}",
    ];
}
