namespace Zarn.Clans;

/// <summary>What a captain enters to found a club or to change it.</summary>
/// <param name="Name">Must differ from the names of all other clubs.</param>
/// <param name="Description">May be empty.</param>
/// <param name="Logo">The picture on the pennant.</param>
/// <param name="BackgroundColor">RRGGBB in capitals, without "#".</param>
/// <param name="DisplayNamePlate">Whether the name stands on the pennant.</param>
/// <param name="PrivacyType">Who may join.</param>
public sealed record ClanForm(string Name, string Description, string Logo, string BackgroundColor, bool DisplayNamePlate, ClanPrivacyType PrivacyType)
{
    /// <summary>A form filled in with a club's present values.</summary>
    public static ClanForm Of(ClanBase clan) => new(clan.Name, clan.Description, clan.Logo, clan.BackgroundColor, clan.DisplayNamePlate, clan.PrivacyType);
}
