Pod::Spec.new do |s|
  s.name             = 'SonaveraMediaLibrary'
  s.version          = '1.0.0'
  s.summary          = 'Reads which podcasts the media library of the device holds.'
  s.author           = 'Sonavera'
  s.homepage         = 'https://sonavera.example'
  s.platforms        = { :ios => '16.4' }
  s.swift_version    = '5.9'
  s.source           = { git: '' }
  s.static_framework = true

  s.dependency 'ExpoModulesCore'
  s.frameworks = 'MediaPlayer'
  s.source_files = '*.swift'
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }
end
