/*
 * Opens a boss encounter with a warning that plays before the base opening. Begin creates the
 * enemy's emergency template and registers two animation triggers on it: "se" plays the sounds,
 * and "OnComplete" removes the warning and only then calls the base Begin. An enemy without a
 * template goes straight to the base. OnFinish removes a warning that is still on screen.
 */
using Brevant;

/// <summary>A boss is met. It has asked the server itself when it was touched, and gives warning first.</summary>
public class MapStateShootingOpeningGyroBoss : MapStateShootingOpeningBase
{
    [NonSerialized]
    SceneObject? m_Emergency;

    protected override SoundId.BGM Music => SoundId.BGM.MapShootingBoss;
    protected override SoundId.SE Greeting => SoundId.SE.MapEnemyAppearBoss;

    protected override void OnTelopIn() => SoundManager.I.PlaySe(SoundId.SE.BattleBossNameTelop);

    protected override void Begin()
    {
        m_Dispatcher.Dispatch(MapCameraManager.ReceiveEvent.CameraEnable, true);
        if (Enemy.EmergencyRef is not { } template)
        {
            base.Begin();
            return;
        }
        m_Emergency = Parameter.UICreator.Create(template);
        var receiver = m_Emergency.GetOrAdd<AnimTriggerReceiver>();
        receiver.Register("se", PlayWarning);
        receiver.Register("OnComplete", () =>
        {
            EndWarning();
            base.Begin();
        });
    }

    static void PlayWarning()
    {
        SoundManager.I.PlayVoice("TipsBossBattle_00_00");
        SoundManager.I.PlaySe(SoundId.SE.BattleBossDirectionSiren);
        SoundManager.I.PlayBgm(SoundId.BGM.SMapShootingBossIntro, noLoop: true, fadeTime: 0);
    }

    /// <summary>
    /// Runs from "OnComplete" and again from OnFinish; clearing the field makes the second call do
    /// nothing.
    /// </summary>
    void EndWarning()
    {
        m_Emergency?.Destroy();
        m_Emergency = null;
    }

    protected override void PlayAppearance() => Enemy.PlayOpeningBoss();

    protected override void OnFinish()
    {
        EndWarning();
        base.OnFinish();
    }
}
