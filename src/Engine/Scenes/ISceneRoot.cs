namespace Zarn.Engine.Scenes;

/// <summary>
/// The root of a scene that takes data when it is opened, or needs time to get ready. Other scenes have plain elements as roots.
/// </summary>
public interface ISceneRoot
{
    /// <summary>Whether the scene can be shown. Asked once per frame until it is true.</summary>
    bool IsReady => true;

    /// <summary>Takes the data with which the scene was opened. Called after the scene is enabled and before it is started.</summary>
    void Receive(object? data) { }
}
