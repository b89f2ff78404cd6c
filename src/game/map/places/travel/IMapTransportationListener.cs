public interface IMapTransportationListener
{
    /// <summary>True after the first station has been opened, until the player has read what stations are for.</summary>
    bool IsReleaseStation { get; }
}
