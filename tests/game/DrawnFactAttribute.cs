namespace Tests.Game;

/// <summary>A test that runs only with an `Album`: it fights for minutes, and its pictures are what it is for.</summary>
sealed class DrawnFactAttribute : FactAttribute
{
    internal const string Reason = "it needs a folder for its pictures, in the variable ALBUM";

    public DrawnFactAttribute() => Skip = Album.IsOpen ? null : Reason;
}
