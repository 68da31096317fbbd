/*
 * Turns a change of lobby page into animator flags, one bool parameter per view.
 * Set3DCameraMoveing picks the view for a page, sets its flag and remembers it in strPrevParam;
 * the main lobby has no view of its own, so going back there clears the flags instead. The
 * handlers switch the inventory's scene object, and eCurrentStep records that step so that the way
 * back can hide it.
 */
namespace Game;

// The lobby's camera: its animator glides from one view to the next as the pages change.
[Needs(typeof(Animator))]
public sealed class CameraAnimControl : Component
{
    public enum ECameraStepObject
    {
        Inven = 0,
        Storage = 1,
        Mission = 2,
        Shop = 3,
        None = 4,
    }

    /// <summary>
    /// A view that the page switch below can return must be listed here, or the way back would
    /// leave its flag set.
    /// </summary>
    static readonly string[] views = ["Inven_CH_BuildUp", "Inven", "Storage", "Mission", "Shop", "Mode"];

    public static CameraAnimControl? instance => Only<CameraAnimControl>.Live;

    [Stored] public SceneObject[] objStepObject = [];       // shown with a view; only the inventory has one
    public string strPrevParam = "";                        // the view of the page before
    public ECameraStepObject eCurrentStep = ECameraStepObject.None;

    Animator animCamera;

    protected override void Created()
    {
        Only<CameraAnimControl>.Offer(this);
        animCamera = Object.Get<Animator>()!;
    }

    public void Init3DCamera()
    {
        foreach (string view in views) Set3DCameraMoveing(view, false);
    }

    public void Set3DCameraMoveing(string param, bool set) => animCamera.SetBool(param, set);

    public void Set3DCameraMoveing(ELobbyPage page, bool set)
    {
        string view = page switch
        {
            ELobbyPage.Inventory => "Inven",
            ELobbyPage.Warehouse => "Storage",
            ELobbyPage.Mission or ELobbyPage.MainClan => "Mission",
            ELobbyPage.Market => "Shop",
            ELobbyPage.MultiMode => "Mode",
            ELobbyPage.MainWeaponInven or ELobbyPage.MainCharacterInven or ELobbyPage.MainWeaponDisassemble => "Inven_CH_BuildUp",
            _ => "",
        };
        // Until a view has been shown strPrevParam is "", so a first entry to MainLobby reaches
        // the return below and leaves camera and soldier alone.
        if (page == ELobbyPage.MainLobby && strPrevParam != "")
        {
            // With set true, !set is false, so all six flags drop.
            foreach (string name in views) Set3DCameraMoveing(name, !set);      // back to the soldier
            ObjectSwitch(eCurrentStep, false);
        }
        else if (view == "") return;
        else
        {
            strPrevParam = view;
            Set3DCameraMoveing(view, set);
        }
        if (LobbyUI.instance != null) LobbyUI.instance.InitRotateLobbyCharacter();
    }

    [Handler] public void ObjectActiveControl(ECameraStepObject step) => ObjectSwitch(step, true);
    [Handler] public void ObjectDeActiveControl(ECameraStepObject step) => ObjectSwitch(step, false);
    [Handler] public void GetCameraMoveEnd() { }        // a clip may tell its end; no page waits for it

    public void ObjectSwitch(ECameraStepObject step, bool set)
    {
        // Other steps return before eCurrentStep changes: it stays None until Inven is first
        // switched, and ObjectSwitch(None, false) does nothing.
        if (step != ECameraStepObject.Inven) return;
        if (objStepObject.Length > 0 && objStepObject[0] != null) objStepObject[0].Active = set;
        eCurrentStep = step;
    }
}
