/*
 * Pushes the name form and hands the name to UserRegistration.Register, whose callback pops the
 * form and goes on to UserTop with true, where the entrance state passes false.
 */
namespace Brevant;

/// <summary>Asks for a name at the title itself.</summary>
public class TitleStateRegisterName : TitleState
{
    protected override void Start()
    {
        var stacker = ((TitleScene)Owner).UIStacker;
        stacker.Push<UIRegisterName>(
            UIRegisterName.AssetPath,
            new UIRegisterNameParam { canHideAnimation = false, OnSubmit = name => UserRegistration.Register(name, () =>
                    {
                        stacker.Pop();
                        Manager.Dispatch(StateEvent.UserTop, true);
                    }) }
        );
    }
}
