/// <summary>An enemy is met.</summary>
public class MapStateShootingOpeningGyro : MapStateShootingOpeningBase
{
    protected override string[] VoiceNames { get; } = ["GeneralGoGo_07_00", "GeneralGoGo_07_01", "GeneralGoGo_07_02"];

    protected override void OnStart()
    {
        base.OnStart();
        // A fish on the hook has told already who it is.
        if (Enemy.CreateType != MapEnemy.CreateEnemyType.Fishing)
            RequestBattle(Enemy.OnSuccessRequestBattleStart);
    }
}
