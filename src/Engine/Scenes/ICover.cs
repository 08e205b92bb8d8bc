namespace Zarn.Engine.Scenes;

/// <summary>What hides the stage while one scene takes the place of another.</summary>
public interface ICover
{
    /// <summary>Ends when nothing else is seen any more; at once when it lies there already.</summary>
    Task FadeIn();

    /// <summary>Lets input through from now on. Ends when it is gone, or was called back.</summary>
    Task FadeOut();
}
