namespace Tests.Game;

/// <summary>A test that runs only while its pictures are taken (`Album`): it fights for minutes, and is there to be looked at.</summary>
sealed class DrawnFactAttribute : FactAttribute
{
    internal const string Reason = "it needs a folder for its pictures, in the variable ALBUM";

    public DrawnFactAttribute() => Skip = Album.IsOpen ? null : Reason;
}
