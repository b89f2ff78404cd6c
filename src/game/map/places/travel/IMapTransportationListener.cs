public interface IMapTransportationListener
{
    /// <summary>The first station has just been opened, and what it is for isn't explained yet.</summary>
    bool IsReleaseStation { get; }
}
