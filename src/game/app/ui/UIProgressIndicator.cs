namespace Brevant;

/// The sign that the game is busy. Requests to the server show it by themselves.
public class UIProgressIndicator : Component
{
    /// Until it is disposed, with all input blocked if asked.
    public IDisposable ShowConnecting(bool isBlockUI) => CombineDisposable.Combine();
}
