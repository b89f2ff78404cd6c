using Brevant.Share;

namespace Quorix.Pelloma.Media;

/// <summary>A stage object. It can be used at once: values set before its model has loaded are applied afterwards.</summary>
public interface ITrackObject : IDisposable
{
    /// <summary>Names the model.</summary>
    string Id { get; }
    bool IsVisible { get; }

    /// <summary>The model is there.</summary>
    bool HasInstance { get; }
    bool Disposed { get; }
    ITrackObjectTransform Transform { get; }

    /// <summary>True when the object will never be visible, so that nothing has to wait for it.</summary>
    bool IsCulled { get; }
    void SetFlag(int flag);
    void SetVisible(bool isVisible);
    void SetTrackId(int trackId);

    /// <summary>Gets the parts of the model that live data can change.</summary>
    void SetHandler(ICustomDataHandler handler);
    void ApplyAlpha(float alpha);
    void OnGrabbed();
    void OnDropped();
}

public interface ICustomDataHandler
{
    void Bind(List<IInstrumentCustomData> parts);
}
