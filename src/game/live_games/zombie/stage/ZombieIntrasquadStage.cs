/*
 * Lets scene components for weapons and zombies expose their numbers read-only.
 */
namespace Brevant.Share.Zombie.Intrasquad;

public class WeaponInformation : Component
{
    int m_Id;

    public int Id => m_Id;
}

public class ZombieInformation : Component
{
    int m_Id;

    public int Id => m_Id;
}
