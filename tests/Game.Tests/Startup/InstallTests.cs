/*
 * Runs the repository's own shell scripts in a temporary folder, where pretended system tools come
 * first on the PATH. Write puts the scripts and tools there, and Run starts one and returns what
 * it wrote to both outputs. The tools keep their state in files: apt-get and dpkg-query share the
 * list named by INSTALLED, and dotnet leaves a folder that makes a second build fail. Both tests
 * do nothing on systems other than Linux.
 */
using System.Diagnostics;

namespace Zarn.Game.Tests.Startup;

/// <summary>What ./play does on a machine that has never seen the game. Package manager and SDK are pretended ones.</summary>
public sealed class InstallTests : IDisposable
{
    // Knows as installed what it was once told to install. At first another installation is reading the lists.
    private const string AptGet = """
        #!/usr/bin/env bash
        [ -s "$INSTALLED" ] || { echo >"$INSTALLED"; echo "E: Could not get lock /var/lib/apt/lists/lock." >&2; exit 100; }
        [[ "$*" == "install -y"* ]] && printf '/%s install ok installed\n' "$@" >>"$INSTALLED"
        exit 0
        """;

    /// <summary>
    /// Reads back the very list that the pretended apt-get writes.
    /// </summary>
    private const string DpkgQuery = """
        #!/usr/bin/env bash
        cat "$INSTALLED"
        """;

    /// <summary>
    /// Stands in for id: user 0 is root.
    /// </summary>
    private const string Root = """
        #!/usr/bin/env bash
        echo 0
        """;

    // Can build only once, and what it builds tells where it was started.
    private const string Dotnet = """
        #!/usr/bin/env bash
        [ "$1" = publish ] || { echo "10.0.100 [$(dirname "$0")/sdk]"; exit 0; }
        mkdir building && sleep 1 || exit 1
        mkdir -p artifacts/publish/Desktop/release && cd artifacts/publish/Desktop/release || exit 1
        printf '#!/usr/bin/env bash\necho "$PWD $*"\n' >Zarn
        chmod +x Zarn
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
        // Empty at first, so the first apt-get call fails with the lock error and leaves a line in
        // the file. The script has to try again to get any further.
        Write("installed", "");
        Write("game/.ci/install-missing", File.ReadAllText(Path.Combine(Repository.Folder, ".ci/install-missing")));

        (string said, string complaints) = Run("game/.ci/install-missing");
        Assert.StartsWith("Installing ", said, StringComparison.Ordinal);
        // The lock error went to apt-get's error output, but the script must not pass it on.
        Assert.Equal("", complaints);
        Assert.Contains("/libgl1 ", File.ReadAllText(Path.Combine(_folder, "installed")), StringComparison.Ordinal);

        // Now the list names what was installed, so a second run has nothing to do or to say.
        Assert.Equal(("", ""), Run("game/.ci/install-missing"));
    }

    [Fact]
    public async Task Two_first_starts_build_once_and_play_where_the_player_stands()
    {
        if (!OperatingSystem.IsLinux())
            return;
        Write("bin/dotnet", Dotnet);
        Write("game/.ci/install-missing", "#!/usr/bin/env bash");
        foreach (string copied in (string[])["play", ".ci/dotnet", "src/Desktop/help.txt"])
            Write($"game/{copied}", File.ReadAllText(Path.Combine(Repository.Folder, copied)));
        // Empty files will do, because the pretended dotnet compiles nothing.
        foreach (string source in (string[])["src/game.cs", "content/teams.json", "Directory.Build.props", "Directory.Packages.props", "global.json"])
            Write($"game/{source}", "");
        // The link lies outside the game's folder and its target is relative, so the script has to
        // follow it to find its own files.
        File.CreateSymbolicLink(Path.Combine(_folder, "zarn"), "game/play");

        // The built program would echo its arguments, so the empty output shows that the game
        // wasn't started.
        Assert.Equal(("", "--leage is unknown. --help lists what there is.\n"), Run("zarn", "--leage", "x"));

        // Two starts at once. The pretended build takes a second and its mkdir works only once, so
        // a start that doesn't wait for the other one's build would fail.
        Task<(string, string)> Play() => Task.Run(() => Run("zarn", "--data", "mine"));
        foreach ((string said, string complaints) in await Task.WhenAll(Play(), Play()))
        {
            Assert.Equal("", complaints);
            // The built program prints its working directory, which must be the caller's and not
            // that of the build.
            Assert.EndsWith($"{_folder} --data mine\n", said, StringComparison.Ordinal);
        }
    }

    private void Write(string path, string text)
    {
        string file = Path.Combine(_folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    private (string Said, string Complaints) Run(string script, params string[] arguments)
    {
        ProcessStartInfo start = new(Path.Combine(_folder, script), arguments) { WorkingDirectory = _folder, RedirectStandardOutput = true, RedirectStandardError = true };
        // The pretended tools come first, and the real PATH stays behind them for bash, mkdir and
        // the like.
        start.Environment["PATH"] = $"{_folder}/bin:{Environment.GetEnvironmentVariable("PATH")}";
        start.Environment["INSTALLED"] = Path.Combine(_folder, "installed");
        start.Environment["XDG_DATA_HOME"] = Path.Combine(_folder, "home");
        using Process run = Process.Start(start)!;
        // Read alongside the standard output. If one were read after the other, a full pipe could
        // block the script and this test for good.
        Task<string> complaints = run.StandardError.ReadToEndAsync();
        string said = run.StandardOutput.ReadToEnd();
        run.WaitForExit();
        return (said, complaints.Result);
    }
}
