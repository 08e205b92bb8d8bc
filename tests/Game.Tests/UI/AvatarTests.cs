/*
 * Checks which avatars the catalog offers, how it recognises the names stored in profiles, and how
 * colours are read from text. AvatarCatalog.GetCategories lists what can be chosen, Recognise
 * turns a stored name into a current id or null, and Find gives the picture for an id. The list
 * _all holds each id offered for all teams and is what the old names are measured against.
 */
using Zarn.SportsData;
using Zarn.UI.Avatars;

namespace Zarn.Game.Tests.UI;

public sealed class AvatarTests
{
    private const string Beginning = "SP_Icon_Avatar_Profil_";

    private static readonly string[] _all = [.. AvatarCatalog.GetCategories(TeamsDatas.TeamsDatabase.Select(static team => $"{team.TeamId}")).SelectMany(static category => category.Avatars)];

    [Fact]
    public void Everybody_can_choose_among_361_pictures_that_differ()
    {
        Assert.Equal(361, _all.Length);
        // Distinct compares the pictures themselves, so two ids with equal pictures would lower
        // the count.
        Assert.Equal(361, _all.Select(static id => AvatarCatalog.Find(id, null, TeamLooks.Find)).Distinct().Count());
        Assert.All(_all, static id => Assert.Equal(id, AvatarCatalog.Recognise(id)));
    }

    [Fact]
    public void An_avatar_that_is_no_longer_offered_stays_with_those_who_have_it()
    {
        string gone = Beginning + "KC_002";
        // Disabling only takes the id out of the choice. Recognise and Find don't depend on this
        // callback and still know it below.
        string[] offered = [.. AvatarCatalog.GetCategories(["KC"], id => id == gone ? AvatarAvailability.Disabled : AvatarAvailability.Default).SelectMany(static category => category.Avatars)];
        Assert.DoesNotContain(gone, offered);
        Assert.Contains(Beginning + "KC_003", offered);
        Assert.Equal(gone, AvatarCatalog.Recognise(gone));
        Assert.IsType<TeamAvatar>(AvatarCatalog.Find(gone, null, TeamLooks.Find));
        // A tab without avatars would lead to an empty page.
        Assert.Equal([null, "BUF"], AvatarCatalog.GetCategories(["KC", "BUF"], static id => id.StartsWith(Beginning + "KC") ? AvatarAvailability.Disabled : AvatarAvailability.Default).Select(static category => category.Team));
    }

    /// <summary>
    /// Both sides are sorted, so the 361 numbers must reach each id exactly once; a number that led
    /// to another's picture would leave one id out.
    /// </summary>
    [Fact]
    public void Each_old_name_leads_to_a_picture_of_its_own() =>
        Assert.Equal(_all.Order(), Enumerable.Range(1, 361).Select(static number => AvatarCatalog.Recognise($"Avatar{number}")).Order());

    /// <summary>
    /// Old numbers run from 1 to 361, without leading zeros and with a capital A. They don't follow
    /// the alphabet of the ids: LV starts at 179, before LAC at 187. A two-digit BUF_05 becomes
    /// BUF_005, Default and an empty name become A_01, and an id that doesn't exist gives null.
    /// </summary>
    [Theory]
    [InlineData("Avatar1", "ARI_001")]
    [InlineData("Avatar12", "ATL_004")]
    [InlineData("Avatar44", "BUF_012")]
    [InlineData("Avatar159", "JAX_001")]
    [InlineData("Avatar179", "LV_001")]
    [InlineData("Avatar187", "LAC_001")]
    [InlineData("Avatar279", "A_01")]
    [InlineData("Avatar318", "SEA_001")]
    [InlineData("Avatar361", "WAS_008")]
    [InlineData("SP_Icon_Avatar_Profil_BUF_05", "BUF_005")]
    [InlineData("Default", "A_01")]
    [InlineData("", "A_01")]
    [InlineData("Avatar362", null)]
    [InlineData("Avatar01", null)]
    [InlineData("avatar1", null)]
    [InlineData("SP_Icon_Avatar_Profil_KC_009", null)]
    public void An_avatar_is_recognised_in_every_form_that_profiles_have(string stored, string? id) =>
        Assert.Equal(id is null ? null : Beginning + id, AvatarCatalog.Recognise(stored));

    /// <summary>
    /// In the short form each digit is doubled, so abc8 becomes AABBCC88 with a fourth pair. A # is
    /// accepted only in front, and five digits or a leading space give null. The result is in
    /// capitals, without the #.
    /// </summary>
    [Theory]
    [InlineData("1A2B3C", "1A2B3C")]
    [InlineData("#1a2b3c", "1A2B3C")]
    [InlineData("abc", "AABBCC")]
    [InlineData("#abc8", "AABBCC88")]
    [InlineData("1A2B3C80", "1A2B3C80")]
    [InlineData("1A#2B3C", null)]
    [InlineData("#12345", null)]
    [InlineData(" 1A2B3C", null)]
    [InlineData("red", null)]
    [InlineData("", null)]
    public void A_colour_is_read_in_its_long_and_its_short_form(string text, string? colour) => Assert.Equal(colour, Color.Parse(text)?.ToString());
}
