namespace Zarn.Clans;

/// <summary>What a captain says of a club when it is founded or changed.</summary>
/// <param name="Name">No other club has it.</param>
/// <param name="Description">May be empty.</param>
/// <param name="Logo">The picture on the pennant.</param>
/// <param name="BackgroundColor">RRGGBB in capitals, without "#".</param>
/// <param name="DisplayNamePlate">Whether the name stands on the pennant.</param>
/// <param name="PrivacyType">Whom it lets in.</param>
public sealed record ClanForm(string Name, string Description, string Logo, string BackgroundColor, bool DisplayNamePlate, ClanPrivacyType PrivacyType)
{
    /// <summary>What is said of a club now.</summary>
    public static ClanForm Of(ClanBase clan) => new(clan.Name, clan.Description, clan.Logo, clan.BackgroundColor, clan.DisplayNamePlate, clan.PrivacyType);
}
