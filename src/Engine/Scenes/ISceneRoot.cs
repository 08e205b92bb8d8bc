namespace Zarn.Engine.Scenes;

/// <summary>The root of a scene that wants something from whoever opens it, or that isn't ready at once. Others are plain elements.</summary>
public interface ISceneRoot
{
    /// <summary>Whether the player may see it. Asked once per frame until it is.</summary>
    bool IsReady => true;

    /// <summary>Takes what the scene was opened with: after it was enabled, before it is started.</summary>
    void Receive(object? data) { }
}
