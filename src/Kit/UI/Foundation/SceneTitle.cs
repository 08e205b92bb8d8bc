namespace Zarn.UI.Foundation;

/// <summary>The title of a scene. It is larger beside a picture than below one.</summary>
public sealed class SceneTitle : LocalizedText
{
    /// <param name="text">The text.</param>
    /// <param name="usual">The style below a picture.</param>
    /// <param name="beside">The style beside a picture.</param>
    public SceneTitle(TextData text, TextStyle usual, TextStyle beside) : base(text, usual) =>
        Add(new FitsWindow(columns => Style = columns.AreTwo ? beside : usual));
}
