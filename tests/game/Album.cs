namespace Tests.Game;

/// <summary>Takes pictures of a test, into the folder that the variable ALBUM names: those that the test asks for, with a number, and each screen that it asserts. Without it the test runs without drawing.</summary>
public sealed class Album
{
    static readonly string? s_Folder = Environment.GetEnvironmentVariable("ALBUM");
    int count;

    public static bool IsOpen => s_Folder is not null;

    public static EngineMode Mode => IsOpen ? EngineMode.OffScreen : EngineMode.Bare;

    public void Shoot(Player player, string name, int after = 20) => Keep(player, $"{++count}-{name}", after);

    public static void Keep(Player player, string name, int after = 20)
    {
        if (s_Folder is null)
            return;
        player.Step(after);
        Directory.CreateDirectory(s_Folder);
        File.WriteAllBytes(Path.Combine(s_Folder, $"{name}.png"), Screen.Capture().ToPng());
    }
}
