namespace Zarn.UI.Sounds;

/// <summary>The music of a screen. It starts when the screen appears: <c>screen.Add(MusicState.Credits())</c></summary>
public class MusicState : Behaviour
{
    private const string Group = "Music_State";

    private protected const string Roaming = "Menu_Roaming", Silence = "Silent";

    private readonly string _shown;
    private readonly string? _hidden;

    private protected MusicState(string shown, string? hidden = null) => (_shown, _hidden) = (shown, hidden);

    /// <summary>The state to play now. Overridden for music that isn't always the same.</summary>
    private protected virtual string Shown => _shown;

    /// <summary>From the logo to the main menu.</summary>
    public static MusicState Intro() => new("Intro_play");

    /// <summary>The main menu, and all screens without music of their own.</summary>
    public static MusicState Menu() => new(Roaming);

    /// <summary>The first launch, which has only the music of its scenes.</summary>
    public static MusicState Ftue() => new(Silence, Roaming);

    public static MusicState Credits() => new("Credit_Play", Roaming);

    public static MusicState EventResult() => new("Event_Result");

    protected override void OnEnabled() => Play();

    /// <summary>Starts the music again after a page beside the screen has played its own.</summary>
    internal void Play() => Set(Shown);

    protected override void OnDisabled()
    {
        if (_hidden is not null)
            Set(_hidden);
    }

    private static void Set(string state) => Stage.Current.Sounds?.SetState(Group, state);
}
