namespace Zarn.DevTools.Host;

/// <summary>Somebody who has something to show over the game, and describes it anew in every frame.</summary>
internal interface IImGuiDrawer
{
    /// <summary>Whether it shows anything now. As long as nobody does, the game's frames cost nothing more.</summary>
    bool IsVisible { get; }

    /// <summary>Describes it for this frame.</summary>
    void Draw();
}
