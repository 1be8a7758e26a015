namespace Brisvale.Game;

/// <summary>The dialog of the local social network: a name, a face, and on a server a password.</summary>
public sealed class UISignInDialog : UIBaseWindow
{
    public const string WindowName = "SignInDialog";

    // Set by the template.
    public TextField nameField;
    public TextField passwordField;
    public Transform faces;

    /// <summary>Copied for each face.</summary>
    public Button faceTemplate;

    /// <summary>Marks the chosen one.</summary>
    public Transform tick;

    public Label hint;
    public Button submit;

    LocalSocialNetwork network;
    Action<SocialLogin?>? answer;
    int face;
    bool hasPicked;
    bool isAsking;

    /// <summary>On a server. Without one, who sits at the computer could open the files, too.</summary>
    static bool NeedsPassword => GameServer.HasAddress;

    bool IsFilled => !string.IsNullOrWhiteSpace(nameField.Text) && (passwordField.Text != "" || !NeedsPassword);

    public void Open(LocalSocialNetwork asking, Action<SocialLogin?> done)
    {
        (network, answer, isAsking, hasPicked) = (asking, done, false, false);
        OpenWindow();
        passwordField.Host.SetActive(NeedsPassword);
        hint.Text = SocialTexts.Get(NeedsPassword ? "SignIn.Hint" : "SignIn.HintAlone");
        ShowKnownPlayer();
        nameField.Selected = true;
    }

    public void OnSubmitButtonClick()
    {
        if (isAsking || !IsFilled || answer is not { } asker) return;
        var (name, picture) = (nameField.Text.Trim(), Avatars.AddressOf(face + 1));
        isAsking = true;
        network.SignIn(name, passwordField.Text, picture, !hasPicked, (login, refusal) =>
        {
            // The player may have given up meanwhile.
            if (this == null || !ReferenceEquals(answer, asker) || !isAsking) return;
            isAsking = false;
            if (login is null)
            {
                Refuse(refusal);
                return;
            }

            Finish(login);
        });
    }

    public override void CloseWindow() => Finish(null);

    protected override void CreateWindow()
    {
        for (var i = 0; i < Avatars.Count; i++)
        {
            var (button, index) = (Clone(faceTemplate, faces), i);
            button.Transform.Child("face")!.Host.Get<Picture>()!.Sprite = Avatars.At(Avatars.AddressOf(i + 1));
            button.Name = $"face{i + 1}";
            button.onClick.Add(() =>
            {
                hasPicked = true;
                Choose(index);
            }, this);
        }

        Choose(Avatars.PlainNumber - 1);
        base.CreateWindow();
    }

    protected override void OnTick()
    {
        submit.Interactable = IsFilled && !isAsking;
        if (Keys.Down(Key.Tab)) (nameField.Selected && NeedsPassword ? passwordField : nameField).Selected = true;
    }

    void ShowKnownPlayer()
    {
        var known = FacebookActions.Player;
        // By the name of the first sign-in a town is theirs, whatever they are called in it.
        var owner = GlobalStorageController.Instance.LocalStorage.Owner;
        var name = owner != "" ? owner : LocalSocialNetwork.LastName ?? GameController.Loaded?.GetUserInput(Constants.USER_INPUT_NAME) ?? known?.FirstName;
        if (!string.IsNullOrEmpty(name)) nameField.Text = name;
        if (Avatars.NumberOf(known?.PictureUrl ?? "") is > 0 and var number) Choose(number - 1);
    }

    void Choose(int index)
    {
        face = index;
        tick.SetParent(faces.Child(index), keepWorld: false);
        // The click has taken the caret away.
        if (IsWindowVisible()) (nameField.Text != "" && NeedsPassword ? passwordField : nameField).Selected = true;
    }

    void Refuse(string why)
    {
        hint.Text = SocialTexts.Get(why);
        // Behind dots, nobody sees that a second try stands behind the first.
        passwordField.Mark();
    }

    void Finish(SocialLogin? login)
    {
        var asker = answer;
        (answer, passwordField.Text) = (null, "");
        base.CloseWindow();
        asker?.Invoke(login);
    }
}
