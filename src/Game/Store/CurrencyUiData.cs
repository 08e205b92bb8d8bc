using Material.Icons;
using Zarn.Engine.Drawing;
using Zarn.Localisation;

namespace Zarn.Store;

/// <summary>How a currency is shown. Rewards stand in the order of their priority, the lowest first.</summary>
public sealed record CurrencyUiData(TextData Name, MaterialIconKind TypeIcon, ColorSetting Color, int OrderingPriority);
