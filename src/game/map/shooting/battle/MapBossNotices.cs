using Brevant;

/// <summary>What the screen of a battle says of an enemy that strikes back.</summary>
sealed class MapBossNotices(MapResourceShooting resources, SceneObject screen)
{
    readonly UIMapShootingBossNoEscape? m_NoEscape = UIMapShootingNotice.Create<UIMapShootingBossNoEscape>(
        resources.UIShootingBossNoEscape,
        screen
    );
    readonly UIMapEffectBeforeAttack? m_Charge = UIMapShootingNotice.Create<UIMapEffectBeforeAttack>(
        resources.UIShootingBossBeforeAttack,
        screen
    );
    readonly UIMapEffectDamagedByBoss? m_Damage = UIMapShootingNotice.Create<UIMapEffectDamagedByBoss>(
        resources.UIShootingBossDamaged,
        screen
    );

    public void ShowNoEscape() => m_NoEscape?.OnClickEscape();

    public void ShowCharge(float seconds) => m_Charge?.OnCharge(seconds);

    public void EndCharge() => m_Charge?.OnChargeCancel();

    /// <summary>The charge stands still while something lies over the battle.</summary>
    public void Hold(bool isHeld)
    {
        if (isHeld)
            m_Charge?.SetChargeSpeed(0);
        else
            m_Charge?.BackChargeSpeed();
    }

    public void ShowDamage() => m_Damage?.OnHitDamage();

    public void EndDamage() => m_Damage?.OnRecover();
}
