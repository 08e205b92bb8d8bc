namespace Zarn.Platform.Consent;

/// <summary>Asks what the player allows beyond running the game: all or nothing in one sheet, one by one in another. In the end the choices are as he wants them.</summary>
internal sealed class ConsentQuestion(IReadOnlyList<ConsentChoice> choices)
{
    private readonly TaskCompletionSource<UserInteraction> _answer = new();
    private ConsentSheet? _sheet;

    /// <summary>The screen before which he is asked, if it is one of the game's.</summary>
    public Element? Owner { private get; init; }

    /// <summary>Whether the player has nothing to choose.</summary>
    public bool IsChild { private get; init; }

    /// <summary>Whether what is switched on counts only if something else is off.</summary>
    public bool IsNoUnlessMixed { private get; init; }

    /// <summary>Ends when the player has answered, or nobody can ask him any more.</summary>
    public Task<UserInteraction> Ask()
    {
        ShowTerms();
        return _answer.Task;
    }

    /// <summary>The same for one who comes to change his mind, and may leave it as it is.</summary>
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
