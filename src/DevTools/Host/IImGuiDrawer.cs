namespace Zarn.DevTools.Host;

/// <summary>Something that is shown over the game. It is described again in every frame.</summary>
internal interface IImGuiDrawer
{
    /// <summary>Whether it is visible. While no drawer is, the GUI needs no time.</summary>
    bool IsVisible { get; }

    /// <summary>Describes its content for this frame.</summary>
    void Draw();
}
