namespace Engine;

/// <summary>Changes something of `Gui` until it is disposed.</summary>
public abstract class GuiScope : IDisposable
{
    bool isClosed;

    public void Dispose()
    {
        if (isClosed)
            return;
        isClosed = true;
        CloseScope();
    }

    protected abstract void CloseScope();
}
