namespace Tests.Game;

/// A test that runs only while its pictures are taken (`Album`): without drawing the game is quicker than its servers: battles are over too soon, and the sound of a live stops.
sealed class DrawnFactAttribute : FactAttribute
{
    internal const string Reason = "it needs a folder for its pictures, in the variable ALBUM";

    public DrawnFactAttribute() => Skip = Album.IsOpen ? null : Reason;
}
