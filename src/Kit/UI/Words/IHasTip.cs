namespace Zarn.UI.Words;

/// <summary>An element with a tooltip, because it doesn't show everything: an icon without a text, or a shortened number.</summary>
public interface IHasTip
{
    /// <summary>The text of the tooltip; empty for none.</summary>
    TextData Tip { get; }
}
