namespace Brevant;

/// <summary>The screen of a cut-scene. One that is tried alone brings the common managers along.</summary>
public class SequenceCanvas : Component
{
    protected override void OnCreated()
    {
        if (!CommonObjects.IsValid())
            CommonObjects.Create();
    }
}
