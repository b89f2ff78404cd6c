namespace Brevant;

/// The digits of a battle's clock, with their glow.
public class ShootingTimerFonts
{
    public Sprite[] TimerFonts = [];
    public Sprite[] TimerFontsEffs = [];
    public Sprite TimerDotFont;
    public Sprite TimerDotEffFont;
}
