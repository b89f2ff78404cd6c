public interface IUIMapElevation
{
    /// Metres.
    void SetElevation(int elevation);
}
