namespace Brevant;

/// <summary>Looks at the room from above, while it stands in the player's own (AR).</summary>
public class MyRoomCameraUpCtrl : MyRoomCameraCtrl
{
    readonly Transform m_mainRoot;

    public MyRoomCameraUpCtrl(Transform mainRoot, MyRoomCameraDelay delay)
        : base(delay)
    {
        m_mainRoot = mainRoot;
        Setup();
    }

    public void Setup()
    {
        Delay.Setup(m_mainRoot, null);
        Delay.ResetTransform();
    }
}
