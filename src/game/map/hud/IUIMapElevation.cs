/// <summary>
/// Lets a caller set the height display without knowing the component behind it.
/// </summary>
public interface IUIMapElevation
{
    /// <summary>Metres.</summary>
    void SetElevation(int elevation);
}
