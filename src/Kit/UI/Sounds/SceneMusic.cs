namespace Zarn.UI.Sounds;

/// <summary>
/// The music of a place that has its own, whatever the screen around it plays: <c>packs.Add(SceneMusic.Pack())</c>. When the
/// place is left, what was heard before comes back.
/// </summary>
public class SceneMusic : Behaviour
{
    private const string Group = "Scene", Nowhere = "None";

    /// <summary>Where the player is, the latest last. The next place may be there before one has gone.</summary>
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

    protected override void OnCreated()
    {
        _places.Add(this);
        Play();
    }

    /// <summary>Not when it is hidden: a page that covers it belongs to the place too.</summary>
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
