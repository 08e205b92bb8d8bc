namespace Zarn.Engine.Scenes;

/// <summary>Covers the stage while one scene replaces another.</summary>
public interface ICover
{
    /// <summary>Ends when the stage is completely covered; at once when it is already.</summary>
    Task FadeIn();

    /// <summary>Lets input through at once. Ends when the cover is gone, or has to cover the stage again.</summary>
    Task FadeOut();
}
