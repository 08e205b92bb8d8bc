using System.Diagnostics;

namespace Zarn.Game.Tests.Startup;

/// <summary>What ./play does first on a machine that has never seen the game. The package manager is a pretended one.</summary>
public sealed class InstallTests : IDisposable
{
    // Knows as installed what it was once told to install. At first another installation is reading the lists.
    private const string AptGet = """
        #!/usr/bin/env bash
        [ -s "$INSTALLED" ] || { echo >"$INSTALLED"; echo "E: Could not get lock /var/lib/apt/lists/lock." >&2; exit 100; }
        [[ "$*" == "install -y"* ]] && printf '/%s install ok installed\n' "$@" >>"$INSTALLED"
        exit 0
        """;

    private const string DpkgQuery = """
        #!/usr/bin/env bash
        cat "$INSTALLED"
        """;

    private const string Root = """
        #!/usr/bin/env bash
        echo 0
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => TestFolder.Delete(_folder);

    [Fact]
    public void A_bare_system_gets_what_is_missing_once_and_without_complaints()
    {
        if (!OperatingSystem.IsLinux())
            return;
        Write("bin/apt-get", AptGet);
        Write("bin/dpkg-query", DpkgQuery);
        Write("bin/id", Root);
        Write("installed", "");
        Write("game/.ci/install-missing", File.ReadAllText(Path.Combine(Repository.Folder, ".ci/install-missing")));

        (string said, string complaints) = Install();
        Assert.StartsWith("Installing ", said, StringComparison.Ordinal);
        Assert.Equal("", complaints);
        Assert.Contains("/libgl1 ", File.ReadAllText(Path.Combine(_folder, "installed")), StringComparison.Ordinal);

        Assert.Equal(("", ""), Install());
    }

    private void Write(string path, string text)
    {
        string file = Path.Combine(_folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    private (string Said, string Complaints) Install()
    {
        ProcessStartInfo start = new(Path.Combine(_folder, "game/.ci/install-missing")) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["PATH"] = $"{_folder}/bin:{Environment.GetEnvironmentVariable("PATH")}";
        start.Environment["INSTALLED"] = Path.Combine(_folder, "installed");
        start.Environment["XDG_DATA_HOME"] = Path.Combine(_folder, "home");
        using Process install = Process.Start(start)!;
        Task<string> complaints = install.StandardError.ReadToEndAsync();
        string said = install.StandardOutput.ReadToEnd();
        install.WaitForExit();
        return (said, complaints.Result);
    }
}
