namespace Zarn.Platform.Consent;

/// <summary>
/// Asks the player for consent to everything that the game itself doesn't need: on one sheet for all at once, on another one by one. It
/// changes the choices to his answers.
/// </summary>
internal sealed class ConsentQuestion(IReadOnlyList<ConsentChoice> choices)
{
    private readonly TaskCompletionSource<UserInteraction> _answer = new();
    private ConsentSheet? _sheet;

    /// <summary>The element over which the sheets open; null if none of the game's screens is open.</summary>
    public Element? Owner { private get; init; }

    /// <summary>Whether the player is a child, who has nothing to choose.</summary>
    public bool IsChild { private get; init; }

    /// <summary>See <see cref="ChoicesSheet.IsNoUnlessMixed"/>.</summary>
    public bool IsNoUnlessMixed { private get; init; }

    /// <summary>Asks, and ends when the player has answered or the sheet was closed.</summary>
    public Task<UserInteraction> Ask()
    {
        ShowTerms();
        return _answer.Task;
    }

    /// <summary>Asks a player who wants to change earlier answers. He may leave without a change.</summary>
    public Task<UserInteraction> AskAgain()
    {
        Show(new ChoicesSheet(choices, Answer, () => Answer(UserInteraction.NoInteraction), isAgain: true));
        return _answer.Task;
    }

    internal void ShowChoices() => Show(new ChoicesSheet(choices, Answer, ShowTerms) { IsNoUnlessMixed = IsNoUnlessMixed });

    private void ShowTerms() => Show(new TermsSheet(Answer, IsChild ? null : ShowChoices));

    private void Show(ConsentSheet next)
    {
        Leave();
        _sheet = next;
        next.Closed += () =>
        {
            if (next == _sheet)
                Answer(UserInteraction.NoInteraction);
        };
        next.Open(Owner);
    }

    private void Answer(UserInteraction how)
    {
        Leave();
        if (how is UserInteraction.AcceptAll or UserInteraction.DenyAll)
        {
            foreach (ConsentChoice choice in choices)
                choice.IsOn = how == UserInteraction.AcceptAll;
        }
        _answer.TrySetResult(how);
    }

    private void Leave()
    {
        ConsentSheet? last = _sheet;
        _sheet = null;
        last?.Close();
    }
}
