using Zarn.DevTools.Toolbox;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class NumberTests
{
    [Fact]
    public void Small_numbers_share_their_text()
    {
        Assert.Equal("07", NumToStringHelper.ToStringTryNoAlloc(7, "00"));
        Assert.Same(NumToStringHelper.ToStringTryNoAlloc(299), NumToStringHelper.ToStringTryNoAlloc(299));
        Assert.Equal("300", NumToStringHelper.ToStringTryNoAlloc(300));
        Assert.Equal("-5", NumToStringHelper.ToStringTryNoAlloc(-5, "00"));
        Assert.Equal("007", NumToStringHelper.ToStringTryNoAlloc(7, "000"));
    }
}
