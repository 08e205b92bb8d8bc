namespace Zarn.UI.Words;

/// <summary>Something that says less than there is to know: an icon that stands alone, a number that was shortened.</summary>
public interface IHasTip
{
    /// <summary>What can't be read there; empty when all can.</summary>
    TextData Tip { get; }
}
