/*
 * Checks that an error Code packs feature, step, platform code and status into one number, from
 * which the parts can be read back and by which codes are compared. The last test covers the
 * conversions by which a call returns either a code or a value as its OnlineAsyncResult.
 */
using Zarn.Online;
using Zarn.Online.Errors;

namespace Zarn.Game.Tests.Online;

public sealed class CodeTests
{
    [Fact]
    public void Packs_its_parts_into_the_number_that_players_read_out()
    {
        Assert.Equal("0x100000000000701", $"{Code.Ok}");
        Assert.Equal("0x1204", $"{ServiceError.CreateZarnError(FeatureCode.RequestManager, FeatureRequestManagerCode.Timeout)}");
        Assert.Equal("0x100540D01", $"{ServiceError.CreateVelServiceError(FeatureCode.Profile, FeatureProfileCode.FetchPersona, 84)}");

        Code notFound = ServiceError.CreateZarnError(FeatureCode.Clan, FeatureClanCode.GetClanById, 1007, 404);
        // 1007 is 3EF in hex and 404 is 194, and both can be seen in the number. The lowest four
        // digits hold the feature and the step.
        Assert.Equal("0x1940003EF011B", $"{notFound}");
        Assert.Equal(FeatureCode.Clan, notFound.Feature);
        Assert.Equal(FeatureClanCode.GetClanById, notFound.Step);
        Assert.Equal((1007, 404), ((int)notFound.PlatformSpecificCode, (int)notFound.StatusSpecificCode));
    }

    [Fact]
    public void Equal_numbers_are_equal_codes_and_long_ones_from_outside_fit()
    {
        Code code = ServiceError.CreateVelServiceError(FeatureCode.Sanction, FeatureSanctionCode.Fetch, 1240005, 404);

        // The platform code has 16 bits, so 1240005 is cut to 60357, which is 1240005 - 18 *
        // 65536.
        Assert.Equal(unchecked((ushort)1240005), code.PlatformSpecificCode);
        Assert.True(code == ServiceError.CreateVelServiceError(FeatureCode.Sanction, FeatureSanctionCode.Fetch, 1240005, 404));
        Assert.True(code != ServiceError.CreateVelServiceError(FeatureCode.Sanction, FeatureSanctionCode.Fetch, 1240005, 403));
    }

    [Fact]
    public void A_call_that_returns_a_code_has_failed_and_one_that_returns_a_value_has_not()
    {
        // The type decides and not the value: even Code.Ok becomes a failure when it is returned
        // as a code.
        OnlineAsyncResult<string> failed = Code.Ok;
        OnlineAsyncResult<string> done = "card";

        Assert.True(failed.Failed && failed.Result is null);
        Assert.True(done.IsSuccess && done.Error is null);
    }
}
