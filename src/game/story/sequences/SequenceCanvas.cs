namespace Brevant;

/// <summary>The canvas of a cut-scene. Creates the common managers when the scene is started alone for a test.</summary>
public class SequenceCanvas : Component
{
    protected override void OnCreated()
    {
        if (!CommonObjects.IsValid())
            CommonObjects.Create();
    }
}
