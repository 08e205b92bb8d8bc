using Zarn.Bench;

return args switch
{
    ["bare"] => BareWindow.Open(),
    ["start", var game] => StartUp.Measure(game),
    ["still", var game] => StillScreen.Measure(game),
    ["list"] => LongList.Measure(),
    [] => Scrolling.Measure(),
    _ => Help(),
};

static int Help()
{
    Console.WriteLine("""
        What must stay fast. Run it in Release, on a machine with nothing else to do.

          (nothing)      scrolls 1,000 cards and 600 rows, against drawing the same recorded pictures with Skia alone
          list           spins the wheel over 100,000 rows of changing height
          start GAME     first interactive screen of the program GAME, against a bare window with the same libraries
          still GAME     processor use of the program GAME on a screen where nothing moves
        """);
    return 1;
}
