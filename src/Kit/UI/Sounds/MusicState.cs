namespace Zarn.UI.Sounds;

/// <summary>The music of a screen, from when it is shown: <c>screen.Add(MusicState.Credits())</c></summary>
public class MusicState : Behaviour
{
    private const string Group = "Music_State";

    private protected const string Roaming = "Menu_Roaming", Silence = "Silent";

    private readonly string _shown;
    private readonly string? _hidden;

    private protected MusicState(string shown, string? hidden = null) => (_shown, _hidden) = (shown, hidden);

    /// <summary>What is played now; it differs only where one state is not enough.</summary>
    private protected virtual string Shown => _shown;

    /// <summary>From the logo to the main menu.</summary>
    public static MusicState Intro() => new("Intro_play");

    /// <summary>The main menu, and all that has no music of its own.</summary>
    public static MusicState Menu() => new(Roaming);

    /// <summary>The first launch, which speaks for itself.</summary>
    public static MusicState Ftue() => new(Silence, Roaming);

    public static MusicState Credits() => new("Credit_Play", Roaming);

    public static MusicState EventResult() => new("Event_Result");

    protected override void OnEnabled() => Play();

    /// <summary>Plays it again, because a page that had its own has gone beside it.</summary>
    internal void Play() => Set(Shown);

    protected override void OnDisabled()
    {
        if (_hidden is not null)
            Set(_hidden);
    }

    private static void Set(string state) => Stage.Current.Sounds?.SetState(Group, state);
}
