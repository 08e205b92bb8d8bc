/*
 * Checks that SystemLibraries.Demand accepts a library that is present, and otherwise throws one
 * message that names just the missing ones and the command that installs them.
 */
using Zarn.Engine.Devices;

namespace Zarn.Engine.Tests;

public sealed class SystemLibraryTests
{
    [Fact]
    public void Missing_system_libraries_are_reported_with_the_packages_that_bring_them()
    {
        SystemLibraries.Demand("libc.so.6");

        string told = Assert.Throws<InvalidOperationException>(static () => SystemLibraries.Demand("libc.so.6", "libNowhere11.so.6", "libNowhere.so.1")).Message;
        Assert.Contains("libNowhere11.so.6 and libNowhere.so.1", told);
        // A name ending in a digit gets a hyphen before its version, 11 and 6 becoming 11-6; other
        // names take the version directly.
        Assert.EndsWith("apt-get install libnowhere11-6 libnowhere1", told);
    }
}
