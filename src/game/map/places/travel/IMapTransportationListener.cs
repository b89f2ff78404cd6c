public interface IMapTransportationListener
{
    /// The first station has just been opened, and what it is for isn't explained yet.
    bool IsReleaseStation { get; }
}
