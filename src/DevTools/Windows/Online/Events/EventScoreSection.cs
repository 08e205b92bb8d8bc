/*
 * Requests score histories of line-ups in an event and shows them, for the player himself and for
 * the profile ids typed into the field. _histories keeps an Answer for each player, with
 * Guid.Empty as the key of the player's own. Take hands a request to the Answer under its key;
 * Show draws the own entry, and ShowOthers draws the rest.
 */
using Zarn.App;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Events;
using Zarn.Online;
using Zarn.SportsData.Scores;

namespace Zarn.DevTools.Windows.Online.Events;

/// <summary>The points of line-ups in an event, play by play.</summary>
internal sealed class EventScoreSection(ProfileIdsField owners)
{
    /// <summary>By player. The player's own line-up has an empty id, so that he can also find himself among the others.</summary>
    private readonly Dictionary<Guid, Answer<DeckScoreHistory>> _histories = new() { [Guid.Empty] = new() };

    public void Show(GameplayUniverse world, ZarnEvent zarnEvent)
    {
        using Scope id = Gui.Id("scores");
        DeckScoreManager scores = world.Events.Scores;
        if (Gui.Button("Get my DeckScore"))
            Take(Guid.Empty, scores.GetDeckScoreAsync(zarnEvent.Id, invalidate: true, CancellationToken.None));
        if (Gui.Header("My DeckScore"))
        {
            // This lookup finds its key, because the initialiser adds Guid.Empty and nothing
            // removes it.
            Answer<DeckScoreHistory> own = _histories[Guid.Empty];
            own.Show();
            // Both a registered line-up and a result are needed; if either is missing, the hint is
            // shown instead.
            if (zarnEvent.Lineup is not null && own.Result is { } history)
                DeckScoreHistoryView.Show(history);
            else
                Gui.Text("No deck score history, try `Get my DeckScore` to refresh it.");
        }
        owners.Show();
        // Sends a request for each id, so three different ids start three calls. Without a valid
        // id the loop does nothing.
        if (Gui.Button("Get profile DeckScore"))
            foreach (Guid owner in owners.Ids)
                Take(owner, scores.GetProfileDeckScoreAsync(zarnEvent.Id, owner, CancellationToken.None));
        if (Gui.Header("Profile DeckScore"))
            ShowOthers();
    }

    private void Take(Guid owner, Task<OnlineAsyncResult<DeckScoreHistory>> question)
    {
        // The entry is added when the request starts, so a player's header appears before the
        // result has arrived.
        if (!_histories.TryGetValue(owner, out Answer<DeckScoreHistory>? answer))
            _histories.Add(owner, answer = new Answer<DeckScoreHistory>());
        answer.Take(question);
    }

    private void ShowOthers()
    {
        // The own entry is in the dictionary from the start, so a count of 1 still means that no
        // other player was asked for.
        if (!_histories.Keys.Any(owner => owner != Guid.Empty))
            Gui.Text("No deck score history to display, try `Get profile DeckScore` to refresh it.");
        foreach ((Guid owner, Answer<DeckScoreHistory> answer) in _histories)
        {
            if (owner == Guid.Empty || !Gui.Header($"{owner}"))
                continue;
            using Scope id = Gui.Id($"{owner}");
            answer.Show();
            if (answer.Result is { } history)
                DeckScoreHistoryView.Show(history);
        }
    }
}
