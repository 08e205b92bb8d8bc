namespace Zarn.UI.Sounds;

/// <summary>
/// The music of a part of the game, which replaces that of the screen: <c>packs.Add(SceneMusic.Pack())</c>. When its element is destroyed, the
/// previous music returns.
/// </summary>
public class SceneMusic : Behaviour
{
    private const string Group = "Scene", Nowhere = "None";

    /// <summary>All that exist, the latest last. It is the one that plays. The next may be created before the previous one is destroyed.</summary>
    private static readonly List<SceneMusic> _places = [];

    private string _scene;

    static SceneMusic() => Statics.OnReset(static () => _places.Clear());

    private protected SceneMusic(string scene) => _scene = scene;

    /// <summary>The first launch, until a team is chosen.</summary>
    public static SceneMusic Tunnel() => new("Tunnel");

    /// <summary>The first launch from then on.</summary>
    public static SceneMusic Team() => new("Team");

    /// <summary>While packs are opened.</summary>
    public static SceneMusic Pack() => new("Pack");

    /// <summary>From a claim to the last coin. The music is far away, so that it doesn't drown what the player is given.</summary>
    public static SceneMusic Reward() => new("Reward");

    protected override void OnCreated()
    {
        _places.Add(this);
        Play();
    }

    /// <summary>Ends here and not when the element is hidden, as the page that hides it may belong to the same part of the game.</summary>
    protected override void OnDestroyed()
    {
        _places.Remove(this);
        Play();
    }

    private protected void Change(string scene)
    {
        _scene = scene;
        Play();
    }

    private static void Play() => Stage.Current.Sounds?.SetState(Group, _places is [.., SceneMusic latest] ? latest._scene : Nowhere);
}
