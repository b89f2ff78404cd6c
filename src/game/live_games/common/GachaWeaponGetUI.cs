namespace Brevant.Live.Service;

/// <summary>A weapon that the player has got, with its name.</summary>
public class GachaWeaponGetUI : Component
{
    Image m_WeaponGetImage,
        m_WeaponGetNameImage;

    // Pictures and names by the weapon's id.
    Sprite[] m_WeaponGetSprite,
        m_WeaponGetNameSprite;

    public void SetWeaponGetSprite(int weaponId)
    {
        if (weaponId < 0 || weaponId >= m_WeaponGetSprite.Length)
            return;
        Show(m_WeaponGetImage, m_WeaponGetSprite[weaponId]);
        Show(m_WeaponGetNameImage, m_WeaponGetNameSprite[weaponId]);
    }

    static void Show(Image image, Sprite sprite)
    {
        image.Sprite = sprite;
        image.UseSpriteSize();
    }
}
