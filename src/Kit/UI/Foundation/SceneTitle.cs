namespace Zarn.UI.Foundation;

/// <summary>What a scene says first. It is larger where it stands beside a picture rather than below it.</summary>
public sealed class SceneTitle : LocalizedText
{
    /// <param name="text">What it says.</param>
    /// <param name="usual">How it is set below a picture.</param>
    /// <param name="beside">How it is set beside one.</param>
    public SceneTitle(TextData text, TextStyle usual, TextStyle beside) : base(text, usual) =>
        Add(new FitsWindow(columns => Style = columns.AreTwo ? beside : usual));
}
